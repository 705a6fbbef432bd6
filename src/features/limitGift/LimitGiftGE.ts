export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_LIMITGIFT_UPDATE: undefined
    /** A limited gift has come, or stays longer. */
    EVENT_LIMITGIFT_POP: undefined
    EVENT_LIMITGIFT_END: undefined
  }
}
