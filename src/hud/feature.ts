import type { Feature } from '../app/Feature'
import { userRedPoints } from './userRedPoints'

export const hud: Feature = {
  modules: { MainHUD: () => import('./home/MainHUD') },
  redPoints: userRedPoints,
}
