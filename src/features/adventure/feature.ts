import type { Feature } from '../../app/Feature'
import { adventureRedPoints } from './adventureRedPoints'

/** The stages of the adventure, and the bosses in the wild: 冒险、野外首领. */
export const adventure: Feature = {
  panels: { MaoXian: () => import('./panels') },
  redPoints: adventureRedPoints,
}
