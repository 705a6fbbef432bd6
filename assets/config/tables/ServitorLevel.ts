import { ladder } from '../goods'
import { round } from '../growth'

/** Twenty levels per rank. The first rank takes some days of candy, the last ones need feasts. */
export default ladder(160, level => ({ exp: round(50 + 5 * (level - 1) ** 1.35) }))
