import { ladder } from '../goods'
import { round } from '../growth'

/** A hero who has just joined passes the first stages with a few blows; the last ones take the strongest. */
export default ladder(30, stage => ({ hp: round(800 * 1.3 ** stage) }))
