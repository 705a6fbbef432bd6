import type {
  Fairy,
  Gem,
  RespChat,
  RespGarden,
  RespLegionAssistCreate,
  RespMyLegion,
  RespRole,
  RespSect,
  RespWing,
  TreasureArtifactRecord,
  ZarnuKey,
} from '#gen/proto'
import type { Row } from '../tables'

/**
 * What is asked of features that are still to be written. Nobody has to touch this file: what a feature declares
 * itself counts in place of a line here.
 */
declare module '../core/GEvent' {
  interface EventsToCome {
    // Raised already.
    EVENT_ACTDIG_LOCAL_FIGHTEFFECT: undefined
    EVENT_GUIDE_REFRESH: undefined
    EVENT_SEALFIGHT_RESULT: undefined

    // Heard already.
    EVENT_ACTDIG_DIG_UPDATE: unknown
    EVENT_ACTFORESTBOX_UPDATE_INFO: unknown
    EVENT_ACTSHIMO_MINEINFO: unknown
    EVENT_Chat_RECEIVE_MSG: unknown
    EVENT_FAIRYACT_RECEIVE_GARDENDATA: unknown
    EVENT_FAIRY_GET: unknown
    EVENT_FANGAN_INFO: unknown
    EVENT_FUSHI_EQUIPED: unknown
    EVENT_GEM_INFO: { gems: Gem[] }
    EVENT_LIMITFUND_UPDATE: unknown
    EVENT_RECEIVE_SECTDATA: unknown
    EVENT_WEEKCARD_UPDATE: unknown
    EVENT_JUNTUAN_ASSIST_RESULT: RespLegionAssistCreate
    EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED: unknown
    EVENT_QUERY_ROLE: unknown
    EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE: unknown
    EVENT_STORE_INFO: unknown
    EVENT_TREASURELIB_REFRESH: unknown
    EVENT_WING_INFO: unknown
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
    myRoleDataPool: {
      loadRoleRedPointIdData(): void
      addRoleTouXiangRedPointId(id: number): void
      onRespAvatarRefresh(): void
    }

    myChatDataPool: {
      /** Asking takes the turn: the next one comes some seconds later. */
      isAllowedSend(): boolean
      lastMsg?: RespChat | null
    }

    myGuideDataPool: {
      checkForceGuidePanelOpen(name: string): boolean
      loadGuideData(): void
      clearGuideData(): void
    }

    /** The one way to buy, and to watch ads. */
    myStoreDataPool: { reqStoreBuy(goods: number, count?: number, ad?: number, paysWithItem?: boolean): void }

    myWingDataPool: { wingInfo?: RespWing | null }

    myFairyDataPool: {
      fairyCurid: number
      fairyOwnList: readonly { cfg: Row<'Fairy'>; msg: Fairy; cur: number }[]
    }

    myFuShiDataPool: {
      equipedRune: readonly number[]
      getFuShiInfoById(id: number): object | null | undefined
    }

    myGemDataPool: { getIconQuality(): number; getBagLeftCount(): number }

    myTreasureDataPool: {
      TreasureLib?: { level: number } | null
      /** The best of each kind that the player has found. */
      ArtifactRecord: ReadonlyMap<number, TreasureArtifactRecord>
      getSetDetctorId(): number | undefined
    }

    myWujinDataPool: { endlessData?: { id: number } | null }

    myYuanShiDataPool: { getAllStoneNum(): number }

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

    myJJCDataPool: { getChallengeTicketNum(): number; getChallengeTicketMaxNum(): number }

    myLegendaryJJCDataPool: { getFightNum(): number }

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

    myWeekCardDataPool: { loadWeekCardPop(): void }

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
