import { ladder, pack } from '../goods'
import { round } from '../growth'
import { lastLevelOf, wingStage } from '../wings'

const ranks = 12

/** The price of one step, of about twelve per level. The first ranks take some days, the last ones a month. */
export default ladder(lastLevelOf(ranks), place => ({
  ...wingStage(place),
  cost: pack({ gold: round(30 * place ** 1.6 + (place / 11) ** 6), fireFeather: Math.ceil(place / 8) }),
  attr: [
    [1, Math.round(60 * place ** 1.25)],
    [2, Math.round(12 * place ** 1.25)],
    [3, Math.round(6 * place ** 1.25)],
    [4, 2 * place],
  ],
}))
