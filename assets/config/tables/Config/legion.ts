import { pack } from '../../goods'

export default {
  /** Founding, renaming, player level for changing the notice. */
  33: pack({ diamond: 500 }),
  34: pack({ diamond: 300 }),
  35: [[20]],
  /** Legions on a page of the list. */
  38: [[10]],
  /** Join levels to choose from. */
  39: [[1], [10], [20], [30], [40], [50]],
  /** Helps a day that bring something. */
  169: [[10]],
  /** Diamonds for each further challenge and each further snipe of the legion boss. */
  52: [[50, 50, 100, 100, 150]],
  53: [[30, 30, 60, 60, 100]],
}
