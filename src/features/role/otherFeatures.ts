import type { RoleOfflineData } from '#gen/proto'
import { fairyPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { PanelName } from '../../core/GView'
import { FunctionUnLockType } from '../../tables'

interface FeatureLook {
  icon: string
  /** Of the frame; none is drawn without it. */
  quality?: number
}

/** What the view of another player shows of one feature. */
export interface OtherFeature {
  /** What the server's block is about. */
  type: FunctionUnLockType
  panel: PanelName
  /** Shown when he does not have it. */
  silhouette: string
  look(block: RoleOfflineData): FeatureLook | undefined
}

const runes = { icon: 'ui://Common/icon_fushi2' }

export const otherFeatures = {
  btn_wing: {
    type: FunctionUnLockType.WING,
    panel: 'RoleOtherWingPanel',
    silhouette: 'ui://Common/img_jianyingchipang1',
    look({ params: [, skin] }) {
      const row = skin === undefined ? null : GData.aaa.sWingsSkinDataPool.getLine(skin)
      return row ? { icon: `ui://IconWing/${row.icon}`, quality: row.quality } : undefined
    },
  },
  btn_fushi: {
    type: FunctionUnLockType.FUSHI,
    panel: 'RoleOtherFuShiPanel',
    silhouette: 'ui://Common/img_jianyingfushi2',
    look({ params: [first] }) {
      const row = first ? GData.aaa.sRuneDataPool.getLine(first) : null
      return row ? { icon: `ui://IconItemBig/${row.icon}`, quality: row.quality } : runes
    },
  },
  btn_fairy: {
    type: FunctionUnLockType.FAIRY,
    panel: 'RoleOtherFairyPanel',
    silhouette: 'ui://Common/img_jianyingjingling3',
    look({ params: [id] }) {
      const row = id ? GData.aaa.sFairyDataPool.getLine(id) : null
      return row ? { icon: fairyPicture(row.icon), quality: row.quality } : undefined
    },
  },
  btn_gem: {
    type: FunctionUnLockType.BAOSHI,
    panel: 'RoleOhterGemEnterPanel',
    silhouette: 'ui://Common/img_jianyingbaoshi4',
    look: ({ params: [drawing] }) => ({
      icon: 'ui://Common/icon_baoshi4',
      quality: GData.aaa.sGemDrawingDataPool.getLine(drawing ?? 0)?.quality ?? 0,
    }),
  },
  btn_treasure: {
    type: FunctionUnLockType.TREASURE,
    panel: 'RoleOtherTreasurePanel',
    silhouette: 'ui://Common/img_jianyingxunbao5',
    look: () => ({ icon: 'ui://Common/icon_xunbao5', quality: 3 }),
  },
} satisfies Record<string, OtherFeature>

/** The runes that he wears: the numbers come in pairs, id and level; id 0 is an empty slot. */
export const runesOf = ({ params }: RoleOfflineData) =>
  Array.from({ length: Math.floor(params.length / 2) }, (_, at) => ({
    id: params[2 * at]!,
    level: params[2 * at + 1]!,
  }))
