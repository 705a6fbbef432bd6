import { GData } from '../../core/GData'
import { type ClientNotes, MySettingInfoKey as Key } from './MySettingInfoKey'

/** Defaults for missing notes; undefined while the state they depend on is missing. */
export const defaults: { [K in Key]: () => ClientNotes[K] | undefined } = {
  [Key.SHIMO_UNLOCK]: () =>
    GData.myMoFaZhenDataPool?.mofazhenInfo.level === undefined
      ? undefined
      : { openNum: GData.myShiMoDataPool.getShiMoOpenNum() },
  [Key.GUIDE]: () => ({ guidedone: [] }),
  [Key.DETECTOR_SET]: () => ({ curid: GData.myTreasureDataPool?.getSetDetctorId() ?? 0 }),
  [Key.ROLE]: () => ({ id: [] }),
  [Key.TOUXIANG]: () => ({ id: [] }),
  [Key.NEW_EQUIP]: () => ({ slot: [] }),
  [Key.NEW_GIFT_POP]: () => ({ isPop: false }),
  [Key.WEEKCARD_POP]: () => ({ isPop: false }),
}

/** Called when a note has arrived, for features that keep it in a form of their own. */
export const tellFeatures: { [K in Key]?: () => void } = {
  [Key.GUIDE]: () => GData.myGuideDataPool?.loadGuideData(),
  [Key.ROLE]: () => GData.myRoleDataPool?.loadRoleRedPointIdData?.(),
  [Key.TOUXIANG]() {
    GData.myRoleDataPool?.loadRoleRedPointIdData?.()
    // Everybody owns the first portrait.
    GData.myRoleDataPool?.addRoleTouXiangRedPointId?.(1)
  },
}
