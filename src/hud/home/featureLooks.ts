/*
 * Describes the five feature buttons beside the equipment: what unlocks each, which panel it
 * opens, its silhouette while locked, and the event after which it has to be drawn again. Each
 * `look` reads the player's data when it is called, so a caller gets the present state by calling
 * it again. Where the player has nothing to show, the wing, the rune and the fairy fall back to a
 * general icon without a quality.
 */
import { fairyPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { EventName } from '../../core/GEvent'
import type { PanelName } from '../../core/GView'
import { FunctionUnLockType, fairyGrade } from '../../tables'

export interface FeatureLook {
  icon: string
  /** Of the frame; 0 without a colour. */
  quality?: number
  /**
   * Only the fairy sets it, from `fairyGrade`.
   */
  stage?: number
}

/** A feature that shows beside the equipment what the player has of it. */
export interface ShownFeature {
  gate: FunctionUnLockType
  panel: [module: string, name: PanelName]
  /** Shown while it is locked. */
  silhouette: string
  look(): FeatureLook
  /** Raised when it looks different. */
  event: EventName
}

/** In the order of the buttons `btn_lilian0` to `btn_lilian4`. */
export const shownFeatures: ShownFeature[] = [
  {
    gate: FunctionUnLockType.WING,
    panel: ['Wing', 'WingPanel'],
    silhouette: 'ui://Common/img_jianyingchipang1',
    look: wing,
    event: 'EVENT_WING_INFO',
  },
  {
    gate: FunctionUnLockType.FUSHI,
    panel: ['FuShi', 'FuShiPanel'],
    silhouette: 'ui://Common/img_jianyingfushi2',
    look: rune,
    event: 'EVENT_FUSHI_EQUIPED',
  },
  {
    gate: FunctionUnLockType.FAIRY,
    panel: ['Fairy', 'FairyPanel'],
    silhouette: 'ui://Common/img_jianyingjingling3',
    look: fairy,
    event: 'EVENT_FAIRY_GET',
  },
  {
    gate: FunctionUnLockType.BAOSHI,
    panel: ['Gem', 'GemEnterPanel'],
    silhouette: 'ui://Common/img_jianyingbaoshi4',
    look: () => ({
      icon: 'ui://Common/icon_baoshi4',
      quality: GData.myGemDataPool.getIconQuality(),
    }),
    event: 'EVENT_FANGAN_INFO',
  },
  {
    gate: FunctionUnLockType.TREASURE,
    panel: ['Treasure', 'TreasurePanel'],
    silhouette: 'ui://Common/img_jianyingxunbao5',
    // The icon is fixed; only the quality follows the level, and it is undefined until the library
    // is there.
    look: () => ({
      icon: 'ui://Common/icon_xunbao5',
      quality: GData.myTreasureDataPool.TreasureLib?.level,
    }),
    event: 'EVENT_TREASURELIB_REFRESH',
  },
]

function wing(): FeatureLook {
  const skin = GData.myWingDataPool.wingInfo?.skin
  // Compared with undefined rather than tested for truth, so that a skin numbered 0 would still be
  // looked up.
  const row = skin === undefined ? null : GData.aaa.sWingsSkinDataPool.getLine(skin)
  return row
    ? { icon: `ui://IconWing/${row.icon}`, quality: row.quality }
    : { icon: 'ui://Common/icon_chipang1' }
}

function rune(): FeatureLook {
  const pool = GData.myFuShiDataPool
  // Takes the first equipped id that the pool has information on, so ids without any, such as an
  // empty place, are passed over. If none is left, `id` is undefined and the general icon is
  // shown.
  const id = pool?.equipedRune.find(id => pool.getFuShiInfoById(id))
  const row = id === undefined ? null : GData.aaa.sRuneDataPool.getLine(id)
  return row
    ? { icon: `ui://IconItemBig/${row.icon}`, quality: row.quality }
    : { icon: 'ui://Common/icon_fushi2' }
}

function fairy(): FeatureLook {
  // `cur` is a number that marks the fairy in use; any value but 0 counts.
  const own = GData.myFairyDataPool.fairyOwnList.find(({ cur }) => cur)
  if (!own) return { icon: 'ui://Common/icon_jingling3' }
  const { cfg, msg } = own
  return { icon: fairyPicture(cfg.icon), quality: cfg.quality, stage: fairyGrade(msg) }
}
