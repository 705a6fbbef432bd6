/**
 * Adds the week card's event, which carries no data, to the typed list.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_WEEKCARD_UPDATE: undefined
  }
}
