import type { RespGarden, RespSect } from '#gen/proto'
import { GData } from '../../core/GData'

interface EventPool {
  isOpen: boolean
}

/** What the column asks of offers and events. One that is missing is closed. */
interface ActivityPools {
  myActDailyDataPool: {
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

export const activityPools = GData as unknown as ActivityPools
