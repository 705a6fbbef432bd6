export {}

declare module '../../core/GEvent' {
  interface Events {
    /** The lines of a channel have changed. */
    EVENT_Chat_RECEIVE_MSG: undefined
  }
}
