import type { RespEndless, RespEndlessRank, RespEndlessTrophies, RespEndlessTrophyChoice } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_WUJIN_INFO: RespEndless
    EVENT_WUJIN_RECEIVE: RespEndlessTrophies
    EVENT_WUJIN_RANK: RespEndlessRank
    /** Trophies are offered. */
    EVENT_WUJIN_UNSELECT: RespEndlessTrophyChoice
    /** The answer to a choice of a trophy, or to the end of a run, is on its way. */
    EVENT_WUJIN_CHANGING: Promise<unknown>
    /** The player has ended his run. */
    EVENT_WUJIN_RESET: undefined
  }
}
