/*
 * Declares the legion's events with their payloads, so that dispatchers and listeners agree on
 * types. The payloads are server answers, except for the chest preview, which carries a plain
 * number.
 */
import type {
  RespLegionAssist,
  RespLegionAssistAssist,
  RespLegionAssistCreate,
  RespLegionAssistRemoved,
  RespLegionAssistUpdate,
  RespLegionCreate,
  RespLegionInfo,
  RespLegionJoin,
  RespLegionJoinList,
  RespLegionJoinOrMergeChanged,
  RespLegionList,
  RespLegionMembers,
  RespLegionMergeList,
  RespLegionRename,
  RespLegionReward,
  RespLegionSearch,
  RespMyLegion,
} from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_JUNTUAN_MYINFO: RespMyLegion
    EVENT_JUNTUAN_REWARD: RespLegionReward
    /** Shows the contents of a chest, 1 to 5. 0 hides them. */
    EVENT_JUNTUAN_REWARD_SHOW: number
    EVENT_JUNTUAN_CREATE: RespLegionCreate
    EVENT_JUNTUAN_RENAME: RespLegionRename
    EVENT_JUNTUAN_LIST: RespLegionList
    EVENT_JUNTUAN_SEARCH: RespLegionSearch
    EVENT_JUNTUAN_INFO: RespLegionInfo
    EVENT_JUNTUAN_MEMBERS: RespLegionMembers
    /**
     * Sent for refusals too. A `result` of 0 means joined, 1 asked, 2 full and 3 barred.
     */
    EVENT_JUNTUAN_JOIN: RespLegionJoin
    EVENT_JUNTUAN_JOINLIST: RespLegionJoinList
    EVENT_JUNTUAN_MERGELIST: RespLegionMergeList
    EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED: RespLegionJoinOrMergeChanged
    EVENT_JUNTUAN_ASSIST_INFO: RespLegionAssist
    /**
     * Three different answers share this event, so a listener must tell them apart before using a
     * field that they don't have in common.
     */
    EVENT_JUNTUAN_ASSIST_UPDATE: RespLegionAssistUpdate | RespLegionAssistRemoved | RespLegionAssistAssist
    EVENT_JUNTUAN_ASSIST_RESULT: RespLegionAssistCreate
  }
}
