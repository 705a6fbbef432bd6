import { pack } from '../goods'
import { round } from '../growth'

/** Resistances to lifesteal, dodging, critical hits, double hits, counters and stuns. */
const slots = [12, 13, 14, 15, 16, 17]
const levels = 50
const levelsOfRank = 10

/** Ten levels per rank. The chance falls with each level and recovers at the next rank. */
export default Object.fromEntries(
  slots.flatMap((attribute, index) =>
    Array.from({ length: levels + 1 }, (_, level) => {
      const place = level ? (level - 1) % levelsOfRank : 0
      return [
        `${index + 1}_${level}`,
        {
          rank: Math.max(1, Math.ceil(level / levelsOfRank)),
          level: level ? place + 1 : 0,
          rate: Math.max(2000, 10000 - 700 * place - 100 * level),
          cost: level ? pack({ gold: round(2000 * level ** 1.2 + 2 * level ** 3), dropStone: Math.ceil(level / 3) }) : [],
          attr: [[attribute, 40 * level]],
        },
      ]
    }),
  ),
)
