export {}

declare module '../../core/GEvent' {
  interface Events {
    /** The player has signed in, or a new day has begun. */
    EVENT_ACT_RECEIVE_QIRI: undefined
  }
}
