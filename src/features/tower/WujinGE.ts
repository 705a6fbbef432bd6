import type { RespEndless, RespEndlessRank, RespEndlessTrophies, RespEndlessTrophyChoice } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_WUJIN_INFO: RespEndless
    EVENT_WUJIN_RECEIVE: RespEndlessTrophies
    EVENT_WUJIN_RANK: RespEndlessRank
    /** Trophies are offered. */
    EVENT_WUJIN_UNSELECT: RespEndlessTrophyChoice
    /** The player has chosen a trophy or ended his climb. Carries the pending answer. */
    EVENT_WUJIN_CHANGING: Promise<unknown>
    /** The player has ended his climb. */
    EVENT_WUJIN_RESET: undefined
  }
}
