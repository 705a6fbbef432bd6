export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_SEALINFO_REFRESH: undefined
    EVENT_SEALMONSTERINFO_REFRESH: undefined
    EVENT_SEALSTORE_REFRESH: undefined
    EVENT_SEALRANK_REFRESH: undefined
    /** A fight of the trial is over, or was left out. */
    EVENT_SEALFIGHT_RESULT: undefined
    /** The player calls lightning down on a place. */
    EVENT_SEALTHUNDER_TAP: number
  }
}
