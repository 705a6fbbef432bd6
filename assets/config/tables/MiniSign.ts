/*
 * Seven sign-in rewards, each with a free and a paid pack, numbered by their order.
 */
import { numbered, type Pack, pack } from '../goods'

/**
 * Each paid pack adds diamonds to a larger amount of the free good, except on the fourth day,
 * which pays honey cakes instead of candy.
 */
const days: [free: Pack, paid: Pack][] = [
  [{ starSand: 20 }, { diamond: 60, starSand: 60 }],
  [{ gold: 10000 }, { diamond: 60, gold: 50000 }],
  [{ hourglass: 5 }, { diamond: 60, hourglass: 15 }],
  [{ starCandy: 10 }, { diamond: 60, honeyCake: 10 }],
  [{ fairyBell: 3 }, { diamond: 60, fairyBell: 15 }],
  [{ mapPiece: 10 }, { diamond: 60, mapPiece: 40 }],
  [{ summons: 1 }, { diamond: 200, summons: 5 }],
]

export default numbered(days.map(([free, paid]) => ({ free_reward: pack(free), pay_reward: pack(paid) })))
