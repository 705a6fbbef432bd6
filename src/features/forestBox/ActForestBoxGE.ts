export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACTFORESTBOX_UPDATE_INFO: undefined
    /** The row that a draw has opened. */
    EVENT_ACTFORESTBOX_UPDATE_REWARD: number
  }
}
