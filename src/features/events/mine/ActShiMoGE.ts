export {}

declare module '../../../core/GEvent' {
  interface Events {
    /** Data of one or more mines has arrived. */
    EVENT_ACTSHIMO_MINEINFO: undefined
    /** The number of today's refreshes has changed. */
    EVENT_ACTSHIMO_FLUSHRES: undefined
  }
}
