/**
 * Adds an event without data to the shared list of event names.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_DAYS_RECHARGE_UPDATE: undefined
  }
}
