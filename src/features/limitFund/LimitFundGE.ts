/**
 * Declares the event for changed fund data, which carries no payload.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_LIMITFUND_UPDATE: undefined
  }
}
