import type { Feature } from '../../app/Feature'

export const setting: Feature = {
  modules: { Setting: () => import('./Setting') },
}
