import type { Fairy, RespChat, RespGarden, RespSect, RespWing } from '#gen/proto'
import { GData, type PlayerPool } from '../core/GData'
import type { Row } from '../tables'

interface EventPool {
  isOpen: boolean
}

/** What the home screen asks of the features' pools. One that is missing has nothing to show, and is closed. */
interface FeaturePools {
  myMoFaZhenDataPool?: {
    mofazhenInfo: { level?: number }
    isSummonAnim: boolean
    isAuto: boolean
    /** Summoned pieces that wait for a decision. */
    newEquipData: readonly unknown[]
  }
  myRoleDataPool?: {
    roleInfocur: { titleCur: number }
    /** The hero's power; -1 until it was sent. */
    curBattleEffe: number
    renameFreeNum: number
  }
  myShiMoDataPool?: { getEquipCount(): number }
  myChatDataPool?: { lastMsg?: RespChat | null }

  // --- counters of the menus
  myWujinDataPool?: { endlessData?: { id: number } | null }
  myYuanShiDataPool?: { getAllStoneNum(): number }
  myMoLongDataPool?: { molongBossInfo?: { fight?: { num: number } } | null }
  myJunTuanDataPool?: { isJoinJunTuan: boolean }
  myLingDiDataPool?: { lingdiInfo?: { worker_remain: number } | null }
  myJJCDataPool?: { getChallengeTicketNum(): number }
  myLegendaryJJCDataPool?: { getFightNum(): number }
  myFYYWDataPool?: { sealInfo?: { level: number } | null }

  // --- pictures beside the equipment
  myWingDataPool?: { wingInfo?: RespWing | null }
  myFuShiDataPool?: {
    equipedRune: readonly number[]
    getFuShiInfoById(id: number): object | null | undefined
  }
  myFairyDataPool?: { fairyOwnList: readonly { cfg: Row<'Fairy'>; msg: Fairy; cur: number }[] }
  myGemDataPool?: { getIconQuality(): number }
  myTreasureDataPool?: { TreasureLib?: { level: number } | null }

  // --- offers and events
  myActDailyDataPool: PlayerPool & {
    /** New-player gifts bought so far; unknown until the server has told. */
    newGiftIndex?: number
    /** Whether the next of them shows itself on coming home. */
    isShowNewGift?(): boolean
    scetFinishedData?: RespSect | null
    /** When the limited fund ends, -1 while it is closed. */
    isLimitFundOpen?(): number
  }
  /** The days that were signed for in the new-server window. */
  myActivityDataPool?: { getActChekIn?: object | null }
  myActivityCircleDataPool?: EventPool
  myActDigDataPool?: EventPool & { deadline: number }
  myActShimoDataPool?: EventPool & { mineDeadline: number }
  myFairyActDataPool?: EventPool & { actGarden?: RespGarden | null }
  myActivityPassDataPool?: EventPool & { isActMiniOpen: boolean }
  /** The player's keys: the normal one, then the senior one. */
  myActZRDataPool?: { zrKeyData: readonly unknown[] }
}

export const featurePools: FeaturePools = GData
