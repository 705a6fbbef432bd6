import type { Feature } from '../../app/Feature'
import { cardRedPoints } from './cardRedPoints'

/** The screen of the month card and the one for ever; the cards themselves belong to the ads that they spare. */
export const cards: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  redPoints: cardRedPoints,
}
