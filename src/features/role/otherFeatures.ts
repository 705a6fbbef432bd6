import type { RoleOfflineData } from '#gen/proto'
import { type FeatureLook, runeLook, wingLook } from '../../common/icons/featureLooks'
import { fairyPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { PanelName } from '../../core/GView'
import { FunctionUnLockType } from '../../tables'

/** A feature in the view of another player. */
export interface OtherFeature {
  /** The feature that the server's data block describes. */
  type: FunctionUnLockType
  panel: PanelName
  look(block: RoleOfflineData): FeatureLook | undefined
}

export const otherFeatures = {
  btn_wing: {
    type: FunctionUnLockType.WING,
    panel: 'RoleOtherWingPanel',
    look: ({ params: [, skin] }) => wingLook(skin),
  },
  btn_fushi: {
    type: FunctionUnLockType.FUSHI,
    panel: 'RoleOtherFuShiPanel',
    look: ({ params: [first] }) => runeLook(first),
  },
  btn_fairy: {
    type: FunctionUnLockType.FAIRY,
    panel: 'RoleOtherFairyPanel',
    look({ params: [id] }) {
      const row = id ? GData.aaa.sFairyDataPool.getLine(id) : null
      return row ? { icon: fairyPicture(row.icon), quality: row.quality } : undefined
    },
  },
  btn_gem: {
    type: FunctionUnLockType.BAOSHI,
    panel: 'RoleOhterGemEnterPanel',
    look: ({ params: [drawing] }) => ({
      icon: 'ui://Common/icon_baoshi4',
      quality: GData.aaa.sGemDrawingDataPool.getLine(drawing ?? 0)?.quality ?? 0,
    }),
  },
  btn_treasure: {
    type: FunctionUnLockType.TREASURE,
    panel: 'RoleOtherTreasurePanel',
    look: () => ({ icon: 'ui://Common/icon_xunbao5', quality: 3 }),
  },
} satisfies Record<string, OtherFeature>

/** The runes that the other player has equipped. `params` holds pairs of id and level; id 0 is an empty slot. */
export const runesOf = ({ params }: RoleOfflineData) =>
  Array.from({ length: Math.floor(params.length / 2) }, (_, at) => ({
    id: params[2 * at]!,
    level: params[2 * at + 1]!,
  }))
