import { GData } from '../../core/GData'
import { type ClientNotes, MySettingInfoKey as Key } from './MySettingInfoKey'

/** What the notes ask of the features' pools. None is there before its feature is. */
interface NotePools {
  myShiMoDataPool?: { getShiMoOpenNum(): number }
  myTreasureDataPool?: { getSetDetctorId(): number | undefined }
  myGuideDataPool?: { loadGuideData(): void }
  myRoleDataPool?: { loadRoleRedPointIdData?(): void; addRoleTouXiangRedPointId?(id: number): void }
  myActDailyDataPool?: { loadTodayNum(): void; loadNewGiftPop(): void; loadWeekCardPop(): void }
}

const pools = GData as unknown as NotePools

/** What a player starts with who has no such note yet. */
export const defaults: { [K in Key]: () => ClientNotes[K] } = {
  [Key.SHIMO_UNLOCK]: () => ({ openNum: pools.myShiMoDataPool?.getShiMoOpenNum() ?? 0 }),
  [Key.GUIDE]: () => ({ guidedone: [] }),
  [Key.DETECTOR_SET]: () => ({ curid: pools.myTreasureDataPool?.getSetDetctorId() ?? 0 }),
  [Key.ROLE]: () => ({ id: [] }),
  [Key.TOUXIANG]: () => ({ id: [] }),
  [Key.NEW_EQUIP]: () => ({ slot: [] }),
  [Key.AD_GIFT_NUMS]: () => ({ num: 0, lastTime: -1 }),
  [Key.NEW_GIFT_POP]: () => ({ isPop: false }),
  [Key.WEEKCARD_POP]: () => ({ isPop: false }),
}

/** Features that keep a note in a form of their own read it when it has come. */
export const tellFeatures: { [K in Key]?: () => void } = {
  [Key.GUIDE]: () => pools.myGuideDataPool?.loadGuideData(),
  [Key.ROLE]: () => pools.myRoleDataPool?.loadRoleRedPointIdData?.(),
  [Key.TOUXIANG]() {
    pools.myRoleDataPool?.loadRoleRedPointIdData?.()
    // Everybody has the first portrait from the start.
    pools.myRoleDataPool?.addRoleTouXiangRedPointId?.(1)
  },
  [Key.AD_GIFT_NUMS]: () => pools.myActDailyDataPool?.loadTodayNum(),
  [Key.NEW_GIFT_POP]: () => pools.myActDailyDataPool?.loadNewGiftPop(),
  [Key.WEEKCARD_POP]: () => pools.myActDailyDataPool?.loadWeekCardPop(),
}
