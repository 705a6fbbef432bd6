export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACTFORESTBOX_UPDATE_INFO: undefined
    /** Key of the `ForestBox` row that a draw has opened. */
    EVENT_ACTFORESTBOX_UPDATE_REWARD: number
  }
}
