export {}

/** Events of the offers and activities on the home screen. */
declare module '../../core/GEvent' {
  interface Events {
    EVENT_ON_ACT_UPDATE: undefined
    /** An activity has opened or closed. */
    EVENT_MAINHUD_ICON_FLUSH: undefined
    /** The hero's new level. */
    EVENT_ACT_OPEN_NEWGIFT: number
  }
}
