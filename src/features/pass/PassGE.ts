export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACTIVITYPASS_REFRESH: undefined
    /** The player has just bought the pass. */
    EVENT_ACTIVITYPASS_BUY: undefined
  }
}
