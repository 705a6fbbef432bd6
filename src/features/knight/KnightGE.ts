import type { RankChange } from './MyActKnightDataPool'

declare module '../../core/GEvent' {
  interface Events {
    /** The hero has been promoted. */
    EVENT_ACTKNIGHT_UP_SUCCESS: RankChange
  }
}
