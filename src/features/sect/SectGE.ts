/**
 * Declares the event for new sect data, which carries no value.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_RECEIVE_SECTDATA: undefined
  }
}
