import type { WeekEventName } from '../../../tables'

/** Each says which event it is about. */
declare module '../../../core/GEvent' {
  interface Events {
    /** Draws have been answered. */
    EVENT_WEEKEVENT_LOTTERY: WeekEventName
    /** Other prizes are left, or another number until a grand one is certain. */
    EVENT_WEEKEVENT_LOTTERYDATA: WeekEventName
    EVENT_WEEKEVENT_RANKS: WeekEventName
  }
}
