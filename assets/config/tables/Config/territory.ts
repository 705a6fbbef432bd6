import { pack } from '../../goods'

export default {
  /** New resources: the price rises with each time. */
  20: [20, 40, 60, 80, 100].flatMap(diamond => pack({ diamond })),
  /** Weariness below which the farmers work at this rate, in ten-thousandths. */
  21: [
    [100, 10000],
    [200, 7000],
    [300, 4000],
  ],
  /** Gift packs, and their reference prices. */
  131: [[2201, 2202, 2203]],
  132: [[30, 98, 198]],
  /** Reward for an ad. */
  143: pack({ goldLeaf: 5 }),
  /** The steward: seconds on trial, weariness below which he calls for work. */
  157: [[3600]],
  158: [[200]],
}
