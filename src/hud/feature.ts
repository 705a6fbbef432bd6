import type { Feature } from '../app/Feature'

export const hud: Feature = {
  modules: { MainHUD: () => import('./home/MainHUD') },
}
