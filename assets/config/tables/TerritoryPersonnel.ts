import { ladder, pack } from '../goods'
import { round } from '../growth'

/** A land brings about fifteen golden leaves in a day. */
export default ladder(12, farmer => ({ cost: pack({ goldLeaf: round(4 * farmer ** 1.7) }) }))
