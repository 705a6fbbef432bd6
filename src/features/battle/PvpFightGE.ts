import type { PvpFightUnitComp } from './PvpFightUnitComp'

declare module '../../core/GEvent' {
  interface Events {
    /** A rune of a fighter has worked, by its slot. */
    EVENT_PLAY_FUSHI_EFFECT: { idx: number; unit: PvpFightUnitComp }
  }
}
