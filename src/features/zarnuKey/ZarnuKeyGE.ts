export {}

declare module '../../core/GEvent' {
  interface Events {
    /** A key was bought, or has another level. */
    EVENT_ACTKEY_LEVELUP: undefined
    /** Pieces were summoned for it. */
    EVENT_ACTKEY_EXPUP: undefined
  }
}
