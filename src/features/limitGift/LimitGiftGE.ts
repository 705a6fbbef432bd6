export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_LIMITGIFT_UPDATE: undefined
    /** The server has sent a limited gift that is still available: a new, extended or unchanged one. */
    EVENT_LIMITGIFT_POP: undefined
    EVENT_LIMITGIFT_END: undefined
  }
}
