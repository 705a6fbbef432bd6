/*
 * Sets level limit, price and attributes of the twelve wing ranks. Wings.ts builds its levels up
 * to the same last rank, so both counts must change together.
 */
import { ladder, pack } from '../goods'
import { round } from '../growth'
import { lastLevelOf } from '../wings'

export default ladder(12, rank => ({
  level_max: lastLevelOf(rank),
  cost_rank: pack({ gold: round(4000 * rank ** 1.9), phoenixFeather: round(3 * rank ** 1.5) }),
  attr_rank: [
    [1, 400 * rank],
    [2, 80 * rank],
    [22, 100 * (rank - 1)],
    [23, 100 * (rank - 1)],
  ],
}))
