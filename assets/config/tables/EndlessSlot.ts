import { numbered, pack } from '../goods'

/** The first place is there from the start; a week on the tower brings about a thousand breaths. */
export default numbered(
  [0, 100, 250, 500, 900, 1500, 2400, 3600].map(endlessBreath => pack({ endlessBreath })),
)
