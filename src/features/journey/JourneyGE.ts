/**
 * Adds the event that tells listeners about newly claimed gifts.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACTZRZL_UPDATE: undefined
  }
}
