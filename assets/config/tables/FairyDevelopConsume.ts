import { ladder, pack } from '../goods'

/** By rank; the scales are for a single level. The first five ranks take two weeks, the next five two months. */
export default ladder(12, rank => ({
  cost_level: pack({ dragonScale: Math.round(4 * rank ** 1.6 + (rank / 3) ** 5.1) }),
  cost_rank: pack({ fairyStone: 50 * 2 ** (rank - 1) }),
  garden_output: 10000 + 2500 * (rank - 1),
}))
