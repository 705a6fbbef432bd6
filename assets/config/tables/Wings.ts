import { ladder, pack } from '../goods'
import { round } from '../growth'

const levelsOfRank = 10
const ranks = 12

/** The price of one step, of about ten a level: the first ranks take some days, the last ones a month. */
export default ladder(ranks * levelsOfRank, place => ({
  rank: Math.ceil(place / levelsOfRank),
  level: ((place - 1) % levelsOfRank) + 1,
  cost: pack({ gold: round(30 * place ** 1.6), fireFeather: Math.ceil(place / 8) }),
  attr: [
    [1, round(60 * place ** 1.25)],
    [2, round(12 * place ** 1.25)],
    [3, round(6 * place ** 1.25)],
    [4, 2 * place],
  ],
}))
