export {}

declare module '../../../core/GEvent' {
  interface Events {
    /** Seats, store or the hour are others. */
    EVENT_FAIRYACT_RECEIVE_GARDENDATA: undefined
  }
}
