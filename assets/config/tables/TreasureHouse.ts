import { ladder, pack } from '../goods'
import { round } from '../growth'

/** Each level adds one slot, in turn for the four artifact types. A busy player earns 3,000 silver per day. */
const slots = (level: number) => [0, 1, 2, 3].map(kind => 1 + Math.floor((level + 3 - kind) / 4))

export default ladder(20, level => ({
  cost: pack({ silver: round(200 * level ** 1.5) }),
  schedule: 3 + Math.floor(level / 2),
  time: level < 3 ? level * 300 : round(900 * (level - 2) ** 1.6),
  collage: slots(level),
}))
