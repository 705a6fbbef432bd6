/*
 * Adds the dragon's events, with the message each carries, to the shared `Events` interface. It
 * holds types only. A listener to the record event must expect either of two messages.
 */
import type {
  RespLegionBossData,
  RespLegionBossHuntList,
  RespLegionBossLegionRank,
  RespLegionBossRank,
  RespLegionBossRecord,
  RespLegionBossRevenge,
  RespLegionBossTrendNew,
  RespLegionBossTrends,
} from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_MOLONG_INFO: RespLegionBossData
    EVENT_MOLONG_HUNT_LIST: RespLegionBossHuntList
    EVENT_MOLONG_PERSONAL_RANK: RespLegionBossRank
    EVENT_MOLONG_LEGION_RANK: RespLegionBossLegionRank
    EVENT_MOLONG_HUNT_RECORD: RespLegionBossRecord | RespLegionBossRevenge
    EVENT_MOLONG_TRENDS: RespLegionBossTrends
    EVENT_MOLONG_TRENDS_NEW: RespLegionBossTrendNew
  }
}
