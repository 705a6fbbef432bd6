import { pack } from '../../goods'

export default {
  /** Prices of founding and renaming a legion, and the player level for changing its notice. */
  33: pack({ diamond: 500 }),
  34: pack({ diamond: 300 }),
  35: [[20]],
  /** Legions per page of the list. */
  38: [[10]],
  /** Choices for the minimum level of new members. */
  39: [[1], [10], [20], [30], [40], [50]],
  /** Rewarded helps per day. */
  169: [[10]],
  /** Legion boss: prices in diamonds of further challenges, and of further snipes. */
  52: [[50, 50, 100, 100, 150]],
  53: [[30, 30, 60, 60, 100]],
}
