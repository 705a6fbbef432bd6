export {}

declare module '../../core/GEvent' {
  interface Events {
    /** A day was signed for, or another one has come. */
    EVENT_ACT_RECEIVE_QIRI: undefined
  }
}
