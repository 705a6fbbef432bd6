import type { Feature } from '../app/Feature'
import { homeRedPoints } from './home/homeRedPoints'

export const hud: Feature = {
  modules: { MainHUD: () => import('./home/MainHUD') },
  redPoints: homeRedPoints,
}
