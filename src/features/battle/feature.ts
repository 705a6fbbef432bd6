import type { Feature } from '../../app/Feature'

export const battle: Feature = {
  modules: { PvpFight: () => import('./PvpFight') },
  panels: { PvpFight: () => import('./panels') },
}
