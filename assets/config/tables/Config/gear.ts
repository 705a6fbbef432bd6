import { pack } from '../../goods'

export default {
  /** Wing experience that fills a level, in some twelve steps. */
  24: [[40]],
  /** Player levels that open the rune slots. */
  32: [[1, 28, 40, 55]],
  /** Gem level, chance to compose it in hundredths of a percent. */
  60: [
    [1, 10000],
    [2, 8000],
    [3, 6000],
    [4, 4500],
    [5, 3000],
  ],
  /** Gems that the bag holds, and what the gem shop takes. */
  61: [[200]],
  62: [[1, 25]],
  /** Bags with a gem: the item, a level, its chance in per cent. */
  168: [
    [38, 1, 100],
    [39, 2, 80],
    [39, 3, 20],
    [40, 3, 75],
    [40, 4, 20],
    [40, 5, 5],
  ],
  /** Free gift of the raw stones' week card. */
  145: pack({ gemDust: 50 }),
}
