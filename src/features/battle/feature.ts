import type { Feature } from '../../app/Feature'

/** Plays the record of any fight. */
export const battle: Feature = {
  modules: { PvpFight: () => import('./PvpFight') },
  panels: { PvpFight: () => import('./panels') },
}
