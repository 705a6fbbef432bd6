export {}

declare module '../../core/GEvent' {
  interface Events {
    /** There are other lines than before. */
    EVENT_Chat_RECEIVE_MSG: undefined
  }
}
