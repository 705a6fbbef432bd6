import { ladder, pack } from '../goods'
import { round } from '../growth'

/** A territory yields about fifteen golden leaves per day. */
export default ladder(12, farmer => ({ cost: pack({ goldLeaf: round(4 * farmer ** 1.7) }) }))
