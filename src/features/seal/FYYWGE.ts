export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_SEALINFO_REFRESH: undefined
    EVENT_SEALMONSTERINFO_REFRESH: undefined
    EVENT_SEALSTORE_REFRESH: undefined
    EVENT_SEALRANK_REFRESH: undefined
    /** A fight of the trial has ended or was skipped. */
    EVENT_SEALFIGHT_RESULT: undefined
    /** The player uses a charm, which strikes a place with lightning. */
    EVENT_SEALTHUNDER_TAP: number
  }
}
