export {}

declare module '../../../core/GEvent' {
  interface Events {
    /** The seats, the store or the time of the next yield have changed. */
    EVENT_FAIRYACT_RECEIVE_GARDENDATA: undefined
  }
}
