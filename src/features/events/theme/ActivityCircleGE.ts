/**
 * Adds an event without data to the typed events; the empty export makes this a module, so the
 * declaration extends GEvent.
 */
export {}

declare module '../../../core/GEvent' {
  interface Events {
    EVENT_LOOP_REFRESH: undefined
  }
}
