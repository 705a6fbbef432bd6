import { pack } from '../../goods'

export default {
  /** Experience that completes a level of the wings, in about twelve steps. */
  24: [[40]],
  /** Player levels that unlock the rune slots. */
  32: [[1, 28, 40, 55]],
  /** Gem level, and the chance to compose the next one from it, in hundredths of a percent. */
  60: [
    [1, 10000],
    [2, 8000],
    [3, 6000],
    [4, 4500],
    [5, 3000],
  ],
  /** Maximum number of gems, and the gem shop's currency. */
  61: [[200]],
  62: [[1, 25]],
  /** Bags that contain a gem: item, possible level, chance in percent. */
  168: [
    [38, 1, 100],
    [39, 2, 80],
    [39, 3, 20],
    [40, 3, 75],
    [40, 4, 20],
    [40, 5, 5],
  ],
  /** Daily free gift beside the week card for raw stones. */
  145: pack({ gemDust: 50 }),
}
