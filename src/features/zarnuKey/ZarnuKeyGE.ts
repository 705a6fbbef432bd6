export {}

declare module '../../core/GEvent' {
  interface Events {
    /** A key has been bought, or has reached a new level. */
    EVENT_ACTKEY_LEVELUP: undefined
    /** More pieces have been summoned for a key. */
    EVENT_ACTKEY_EXPUP: undefined
  }
}
