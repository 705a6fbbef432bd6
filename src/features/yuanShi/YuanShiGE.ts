/**
 * Adds the raw stone event, which carries no data, to the typed event list.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_YUANSHI_UPDATE: undefined
  }
}
