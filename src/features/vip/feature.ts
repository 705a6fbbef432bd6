import type { Feature } from '../../app/Feature'

export const vip: Feature = {
  modules: { Vip: () => import('./Vip') },
}
