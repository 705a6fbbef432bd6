import { ladder, pack } from '../goods'
import { round } from '../growth'

/** By rank. The scales are what four fairies at work bring home in one day, then two, four … */
export default ladder(6, rank => ({
  cost_level: pack({ fairyStone: round(8 * rank ** 1.6) }),
  cost_rank: pack({ dragonScale: 50 * 2 ** (rank - 1) }),
  garden_output: 10000 + 2500 * (rank - 1),
}))
