import { ladder } from '../goods'
import { round } from '../growth'

/** Thirty busy members earn 3,000 experience per day. */
export default ladder(15, level => ({ member: 15 + 3 * level, exp: round(2000 * level ** 1.9) }))
