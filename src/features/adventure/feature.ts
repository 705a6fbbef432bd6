import type { Feature } from '../../app/Feature'

export const adventure: Feature = {
  modules: { MaoXian: () => import('./MaoXian') },
}
