import type { Feature } from '../app/Feature'
import { homeRedPoints } from './home/homeRedPoints'
import { userRedPoints } from './userRedPoints'

export const hud: Feature = {
  modules: { MainHUD: () => import('./home/MainHUD') },
  redPoints: { ...userRedPoints, ...homeRedPoints },
}
