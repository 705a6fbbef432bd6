import type {
  RespChat,
  RespGarden,
  RespLegionAssistCreate,
  RespMyLegion,
  RespRole,
  RespSect,
  ZarnuKey,
} from '#gen/proto'

/**
 * What is asked of features that are still to be written. Nobody has to touch this file: what a feature declares
 * itself counts in place of a line here.
 */
declare module '../core/GEvent' {
  interface EventsToCome {
    // Raised already.
    EVENT_ACTDIG_LOCAL_FIGHTEFFECT: undefined
    EVENT_SEALFIGHT_RESULT: undefined

    // Heard already.
    EVENT_ACTDIG_DIG_UPDATE: unknown
    EVENT_ACTFORESTBOX_UPDATE_INFO: unknown
    EVENT_ACTSHIMO_MINEINFO: unknown
    EVENT_Chat_RECEIVE_MSG: unknown
    EVENT_FAIRYACT_RECEIVE_GARDENDATA: unknown
    EVENT_LIMITFUND_UPDATE: unknown
    EVENT_RECEIVE_SECTDATA: unknown
    EVENT_JUNTUAN_ASSIST_RESULT: RespLegionAssistCreate
    EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED: unknown
    EVENT_WUJIN_INFO: unknown
  }
}

interface EventPool {
  isOpen: boolean
}

interface LegionRank {
  my_rank?: { rank: number; score: number }
}

/** A pool that is missing has nothing to show: it counts as nothing owned, and as closed. */
declare module '../core/GData' {
  interface PoolsToCome {
    myChatDataPool: {
      /** Asking takes the turn: the next one comes some seconds later. */
      isAllowedSend(): boolean
      lastMsg?: RespChat | null
    }

    myWujinDataPool: { endlessData?: { id: number } | null }

    myMoLongDataPool: {
      molongBossInfo?: { fight?: { num: number } } | null
      /** Of the last fight for the legion, -1 once it was shown; and the player's rank after it and before. */
      lastFightScore: number
      molongBossPersonalRank?: LegionRank | null
      molongBossPersonalRankLast?: LegionRank | null
    }

    myJunTuanDataPool: {
      isJoinJunTuan: boolean
      myJunTuanInfo?: RespMyLegion
      onDailyReset(): void
    }

    myLingDiDataPool: { lingdiInfo?: { worker_remain: number } | null }

    myFYYWDataPool: { sealInfo?: { level: number } | null }

    // --- offers

    myNewGiftDataPool: {
      /** New-player gifts bought so far; unknown until the server has told. */
      newGiftIndex?: number
      /** Whether the next of them shows itself on coming home. */
      isShowNewGift(): boolean
      /** Offers a gift to who has lost. */
      onNewGiftPop(): void
      loadNewGiftPop(): void
    }

    mySectDataPool: { scetFinishedData?: RespSect | null }

    myLimitFundDataPool: {
      /** When the limited fund ends, -1 while it is closed. */
      isLimitFundOpen(): number
    }

    // --- events

    /** The days that were signed for in the new-server window. */
    myActivityDataPool: { getActChekIn?: object | null }

    myActivityCircleDataPool: EventPool

    myActDigDataPool: EventPool & { deadline: number }

    myActShimoDataPool: EventPool & { mineDeadline: number }

    myFairyActDataPool: EventPool & { actGarden?: RespGarden | null }

    myActivityPassDataPool: EventPool & { isActMiniOpen: boolean }

    /** The player's keys: the normal one, then the senior one. */
    myActZRDataPool: { zrKeyData: readonly (ZarnuKey | undefined)[] }

    myActKnightDataPool: { onRespRole(message: RespRole): void }
  }
}
