export {}

/** Offers and events on the home screen. */
declare module '../../core/GEvent' {
  interface Events {
    EVENT_ON_ACT_UPDATE: undefined
    /** Carries the level that the hero has reached. */
    EVENT_ACT_OPEN_NEWGIFT: number
    EVENT_ACT_FUND_REFRESHUI: undefined
    EVENT_ACT_AD: undefined
    EVENT_RECEIVE_SECTDATA: undefined
    EVENT_LIMITGIFT_UPDATE: undefined
    /** A limited gift has come, or stays longer. */
    EVENT_LIMITGIFT_POP: undefined
    EVENT_LIMITGIFT_END: undefined
    /** An event has opened or closed. */
    EVENT_MAINHUD_ICON_FLUSH: undefined
    EVENT_CARD_REFRESHUI: undefined
    EVENT_AD_POP: undefined
    EVENT_WEEKCARD_UPDATE: undefined
    EVENT_LIMITFUND_UPDATE: undefined
    EVENT_DAYS_RECHARGE_UPDATE: undefined
  }
}
