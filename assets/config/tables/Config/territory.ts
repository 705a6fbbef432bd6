export default {
  /** New resources: the price rises with each time. */
  20: [
    [1, 2, 20],
    [1, 2, 40],
    [1, 2, 60],
    [1, 2, 80],
    [1, 2, 100],
  ],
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
  143: [[1, 11, 5]],
  /** The steward: seconds on trial, weariness below which he calls for work. */
  157: [[3600]],
  158: [[200]],
}
