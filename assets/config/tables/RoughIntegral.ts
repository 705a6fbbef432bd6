import { ladder, type Pack, pack } from '../goods'

/** Every tenth prize is especially good. A stone gives one to three points, so a level takes a day or two. */
const prizes: Pack[] = [
  { gemDust: 60 },
  { diamond: 30 },
  { gemShard: 10 },
  { dropStone: 20 },
  { gemEssence: 5 },
  { gemDust: 120 },
  { diamond: 60 },
  { gemShard: 20 },
  { hourglass: 15 },
  { gemEssence: 15 },
]

export default ladder(50, level => ({
  integral: 10 + 2 * level,
  reward: pack(prizes[(level - 1) % prizes.length]!),
}))
