import type { PvpFightUnitComp } from './PvpFightUnitComp'

declare module '../../core/GEvent' {
  interface Events {
    /** A fighter's rune has triggered. `idx` is its slot. */
    EVENT_PLAY_FUSHI_EFFECT: { idx: number; unit: PvpFightUnitComp }
  }
}
