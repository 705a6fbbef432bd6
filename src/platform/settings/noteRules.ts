import { GData } from '../../core/GData'
import { type ClientNotes, MySettingInfoKey as Key } from './MySettingInfoKey'

/** What a player starts with who has no such note yet; nothing while that cannot be said. */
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

/** Features that keep a note in a form of their own read it when it has come. */
export const tellFeatures: { [K in Key]?: () => void } = {
  [Key.GUIDE]: () => GData.myGuideDataPool?.loadGuideData(),
  [Key.ROLE]: () => GData.myRoleDataPool?.loadRoleRedPointIdData?.(),
  [Key.TOUXIANG]() {
    GData.myRoleDataPool?.loadRoleRedPointIdData?.()
    // Everybody has the first portrait from the start.
    GData.myRoleDataPool?.addRoleTouXiangRedPointId?.(1)
  },
}
