export {}

declare module '../../../core/GEvent' {
  interface Events {
    /** The server has answered a dig. */
    EVENT_ACTDIG_DIG_UPDATE: undefined
    /** The player's layer has changed without a dig. */
    EVENT_ACTDIG_LEVEL: undefined
    /** A boss that the player has woken is about to appear. */
    EVENT_ACTDIG_LOCAL_FIGHTEFFECT: undefined
  }
}
