export {}

declare module '../../core/GEvent' {
  interface Events {
    /** Runes are new, or have a new level. */
    EVENT_FUSHI_INFO: undefined
    EVENT_FUSHI_EQUIPED: undefined
    /** Bonds have a new level. */
    EVENT_FUSHI_COMBOUPDATE: undefined
  }
}
