import type { Feature } from '../../app/Feature'
import { cardRedPoints } from './cardRedPoints'

/**
 * The screen of the month card and the permanent card. Their data belongs to the feature `ads`, as they replace
 * watching ads.
 */
export const cards: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  redPoints: cardRedPoints,
}
