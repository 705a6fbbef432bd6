/**
 * Adds one event without a payload to the shared event map.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_GUOSHI_UPDATE: undefined
  }
}
