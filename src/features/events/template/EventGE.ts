import type { WeekEventName } from '../../../tables'

/** Their data is the name of the weekly event concerned. */
declare module '../../../core/GEvent' {
  interface Events {
    /** The server has answered a draw. */
    EVENT_WEEKEVENT_LOTTERY: WeekEventName
    /** The number of remaining prizes has changed, or that of draws until a certain grand prize. */
    EVENT_WEEKEVENT_LOTTERYDATA: WeekEventName
    EVENT_WEEKEVENT_RANKS: WeekEventName
  }
}
