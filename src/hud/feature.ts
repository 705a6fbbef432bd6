/*
 * Registers the home screen: a module loaded on demand, and its red points.
 */
import type { Feature } from '../app/Feature'
import { homeRedPoints } from './home/homeRedPoints'
import './home/newVersion'

export const hud: Feature = {
  modules: { MainHUD: () => import('./home/MainHUD') },
  redPoints: homeRedPoints,
}
