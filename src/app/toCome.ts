import type { Gem } from '#gen/proto'

/**
 * What is asked of features that are still to be written. Nobody has to touch this file: what a feature declares
 * itself counts in place of a line here.
 */
declare module '../core/GEvent' {
  interface EventsToCome {
    // Raised already.
    EVENT_ACTDIG_LOCAL_FIGHTEFFECT: undefined
    EVENT_GUIDE_REFRESH: undefined
    EVENT_OFFAUTOZHAOHUAN: undefined
    EVENT_SEALFIGHT_RESULT: undefined
    EVENT_SHIMO_UPDATE: undefined

    // Heard already.
    EVENT_ACTDIG_DIG_UPDATE: unknown
    EVENT_ACTFORESTBOX_UPDATE_INFO: unknown
    EVENT_ACTSHIMO_MINEINFO: unknown
    EVENT_AUTOZHAOHUAN: unknown
    EVENT_Chat_RECEIVE_MSG: unknown
    EVENT_FAIRYACT_RECEIVE_GARDENDATA: unknown
    EVENT_FAIRY_GET: unknown
    EVENT_FANGAN_INFO: unknown
    EVENT_FUSHI_EQUIPED: unknown
    EVENT_GEM_INFO: { gems: Gem[] }
    EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED: unknown
    EVENT_MOFAZHEN_DIANJI: unknown
    EVENT_MOFAZHEN_ZHAOHUAN: unknown
    EVENT_QUERY_ROLE: unknown
    EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE: unknown
    EVENT_STORE_INFO: unknown
    EVENT_TREASURELIB_REFRESH: unknown
    EVENT_WING_INFO: unknown
    EVENT_WUJIN_INFO: unknown
  }
}
