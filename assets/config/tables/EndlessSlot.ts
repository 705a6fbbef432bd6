import { numbered, pack } from '../goods'

/** The first trophy slot is free. A week in the tower gives about 1,000 breaths. */
export default numbered(
  [0, 100, 250, 500, 900, 1500, 2400, 3600].map(endlessBreath => pack({ endlessBreath })),
)
