import { ladder, pack } from '../goods'

/** For one level, by rank. */
const scales = [4, 12, 23, 37, 53, 70]

export default ladder(scales.length, rank => ({
  cost_level: pack({ dragonScale: scales[rank - 1] }),
  cost_rank: pack({ fairyStone: 50 * 2 ** (rank - 1) }),
  garden_output: 10000 + 2500 * (rank - 1),
}))
