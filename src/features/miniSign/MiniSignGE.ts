/**
 * Adds the check-in event, which carries no payload, to the shared event map; the empty export
 * makes this file a module, so the declaration extends `Events`.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACTIVITYPASS_MINICHECKIN: undefined
  }
}
