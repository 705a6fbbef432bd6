import type { RespSealNextLevel } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_SEALINFO_REFRESH: undefined
    EVENT_SEALMONSTERINFO_REFRESH: undefined
    EVENT_SEALSTORE_REFRESH: undefined
    EVENT_SEALRANK_REFRESH: undefined
    /** What the last floor has brought. */
    EVENT_SEALNEXTLEVEL_REWARD: RespSealNextLevel
    /** A fight of the trial is over, or was left out. */
    EVENT_SEALFIGHT_RESULT: undefined
    /** The player calls lightning down on a place. */
    EVENT_SEALTHUNDER_TAP: number
  }
}
