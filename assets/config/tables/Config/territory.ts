import { pack } from '../../goods'

export default {
  /** Price of new resources, which rises with each refresh. */
  20: [20, 40, 60, 80, 100].flatMap(diamond => pack({ diamond })),
  /** Upper limit of weariness, and the farmers' speed below it in ten-thousandths. */
  21: [
    [100, 10000],
    [200, 7000],
    [300, 4000],
  ],
  /** Gift packs, and their original prices in yuan. */
  131: [[2201, 2202, 2203]],
  132: [[30, 98, 198]],
  /** Reward for an ad. */
  143: pack({ goldLeaf: 5 }),
  /** Steward: seconds of the trial, and the weariness at which he lets the farmers rest. */
  157: [[3600]],
  158: [[200]],
}
