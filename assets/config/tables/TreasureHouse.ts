import { ladder, pack } from '../goods'
import { round } from '../growth'

/** One more slot a level, in turn for each of the four kinds; a busy hunter brings 3,000 silver home in a day. */
const slots = (level: number) => [0, 1, 2, 3].map(kind => 1 + Math.floor((level + 3 - kind) / 4))

export default ladder(20, level => ({
  cost: pack({ silver: round(200 * level ** 1.5) }),
  schedule: 3 + Math.floor(level / 2),
  time: level < 3 ? level * 300 : round(900 * (level - 2) ** 1.6),
  collage: slots(level),
}))
