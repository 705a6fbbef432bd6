/**
 * Declares the three events of the ads, none with a payload.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACT_AD: undefined
    EVENT_AD_POP: undefined
    EVENT_CARD_REFRESHUI: undefined
  }
}
