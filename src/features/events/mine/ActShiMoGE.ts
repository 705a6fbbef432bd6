export {}

declare module '../../../core/GEvent' {
  interface Events {
    /** The server has told some of the mines. */
    EVENT_ACTSHIMO_MINEINFO: undefined
    /** The number of today's refreshes has changed. */
    EVENT_ACTSHIMO_FLUSHRES: undefined
  }
}
