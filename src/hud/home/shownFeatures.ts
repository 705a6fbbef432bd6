/*
 * Lists the five feature buttons beside the equipment, each with its unlocking function, its
 * panel, the way to get its present look and the event that calls for a new one. Looks are worked
 * out from the player's data at each call and not kept. Wing and rune leave the table lookup to
 * shared helpers, while the fairy is put together here.
 */
import { type FeatureLook, runeLook, wingLook } from '../../common/icons/featureLooks'
import { fairyPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { EventName } from '../../core/GEvent'
import type { PanelName } from '../../core/GView'
import { FunctionUnLockType, fairyGrade } from '../../tables'

/** A feature that shows its progress beside the equipment. */
export interface ShownFeature {
  gate: FunctionUnLockType
  panel: [module: string, name: PanelName]
  look(): FeatureLook
  /** Raised when its look changes. */
  event: EventName
}

/** The order of the buttons `btn_lilian0` to `btn_lilian4`. */
export const shownFeatures: ShownFeature[] = [
  {
    gate: FunctionUnLockType.WING,
    panel: ['Wing', 'WingPanel'],
    // The helper gives nothing when there is no look for the skin, and then the general wing icon
    // stands in.
    look: () => wingLook(GData.myWingDataPool.wingInfo?.skin) ?? { icon: 'ui://Common/icon_chipang1' },
    event: 'EVENT_WING_INFO',
  },
  {
    gate: FunctionUnLockType.FUSHI,
    panel: ['FuShi', 'FuShiPanel'],
    look: rune,
    event: 'EVENT_FUSHI_EQUIPED',
  },
  {
    gate: FunctionUnLockType.FAIRY,
    panel: ['Fairy', 'FairyPanel'],
    look: fairy,
    event: 'EVENT_FAIRY_GET',
  },
  {
    gate: FunctionUnLockType.BAOSHI,
    panel: ['Gem', 'GemEnterPanel'],
    look: () => ({
      icon: 'ui://Common/icon_baoshi4',
      quality: GData.myGemDataPool.getIconQuality(),
    }),
    event: 'EVENT_FANGAN_INFO',
  },
  {
    gate: FunctionUnLockType.TREASURE,
    panel: ['Treasure', 'TreasurePanel'],
    look: () => ({
      icon: 'ui://Common/icon_xunbao5',
      quality: GData.myTreasureDataPool.TreasureLib?.level,
    }),
    event: 'EVENT_TREASURELIB_REFRESH',
  },
]

function rune() {
  const pool = GData.myFuShiDataPool
  // The first equipped id that the pool has information on decides the look. With no such id the
  // helper receives undefined, and there is no fallback here as there is for the wing.
  return runeLook(pool?.equipedRune.find(id => pool.getFuShiInfoById(id)))
}

function fairy(): FeatureLook {
  const own = GData.myFairyDataPool.fairyOwnList.find(({ cur }) => cur)
  // Without a fairy in use there is neither quality nor stage, just the general icon.
  if (!own) return { icon: 'ui://Common/icon_jingling3' }
  const { cfg, msg } = own
  return { icon: fairyPicture(cfg.icon), quality: cfg.quality, stage: fairyGrade(msg) }
}
