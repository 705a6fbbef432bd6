import { ladder } from '../goods'
import { round } from '../growth'

/** Twenty levels a rank. The first rank takes some days of candy, the last ones are fed with feasts. */
export default ladder(160, level => ({ exp: round(50 + 5 * (level - 1) ** 1.35) }))
