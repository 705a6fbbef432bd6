import type { Feature } from '../../app/Feature'
import { adventureRedPoints } from './adventureRedPoints'

export const adventure: Feature = {
  modules: { MaoXian: () => import('./MaoXian') },
  redPoints: adventureRedPoints,
}
