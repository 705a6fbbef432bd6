/**
 * The empty export makes this a module, so that the block below can add an event without data to
 * `Events`.
 */
export {}

declare module '../../core/GEvent' {
  interface Events {
    EVENT_ACT_FUND_REFRESHUI: undefined
  }
}
