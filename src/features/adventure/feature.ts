import type { Feature } from '../../app/Feature'
import { adventureRedPoints } from './adventureRedPoints'

export const adventure: Feature = {
  panels: { MaoXian: () => import('./panels') },
  redPoints: adventureRedPoints,
}
