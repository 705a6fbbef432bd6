import { pack } from '../../goods'

export default {
  /** Garden: prices of quick gatherings in diamonds, of another seat, and of a draw. */
  89: [[0, 20, 50, 100]],
  90: pack({ diamond: 100 }),
  91: pack({ gardenTicket: 1 }),

  /**
   * Mine: bonus of a suitable servitor in hundredths of a percent; prices of sending a crew, speeding it up, a new
   * mine, a draw.
   */
  114: [[2000]],
  115: pack({ minerFood: 1 }),
  116: pack({ minerHorn: 1 }),
  117: pack({ diamond: 10 }),
  123: pack({ starOre: 100 }),
  /** Seconds that a horn saves, and free refreshes of the mines. */
  124: [[1800]],
  125: [[3]],

  /** Dig: item that pays for it, price of a draw, extra reward of a draw. */
  127: pack({ courage: 1 }),
  128: pack({ boneCoin: 5 }),
  130: pack({ courage: 10 }),

  /** Forest boxes: price of each draw. */
  159: [0, 1, 1, 2, 2, 3, 3, 4, 5, 6, 8, 10].flatMap(forestKey => pack({ forestKey })),
}
