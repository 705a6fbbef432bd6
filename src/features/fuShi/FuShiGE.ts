export {}

declare module '../../core/GEvent' {
  interface Events {
    /** Runes have been activated or levelled up. */
    EVENT_FUSHI_INFO: undefined
    EVENT_FUSHI_EQUIPED: undefined
    /** Bonds have a new level. */
    EVENT_FUSHI_COMBOUPDATE: undefined
  }
}
