export {}

/** Offers and events on the home screen. */
declare module '../../core/GEvent' {
  interface Events {
    EVENT_ON_ACT_UPDATE: undefined
    /** An event has opened or closed. */
    EVENT_MAINHUD_ICON_FLUSH: undefined
    /** Carries the level that the hero has reached. */
    EVENT_ACT_OPEN_NEWGIFT: number
  }
}
