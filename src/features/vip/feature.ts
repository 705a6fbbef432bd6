import type { Feature } from '../../app/Feature'
import { vipRedPoints } from './vipRedPoints'

export const vip: Feature = {
  modules: { Vip: () => import('./Vip') },
  redPoints: vipRedPoints,
}
