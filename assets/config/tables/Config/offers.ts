import { pack } from '../../goods'

export default {
  /** Total rewards of the three funds. */
  72: pack({ diamond: 6800, starSand: 3000 }),
  73: pack({ diamond: 8800, honeyCake: 120 }),
  74: pack({ diamond: 9800, hourglass: 200 }),
  /** Gifts for ads per day. */
  137: [[5]],
  /** Free gift on the page of the recharge quests. */
  150: pack({ starSand: 50 }),
  /** Yuan paid in total, and goods that the diamond shop hides until then. */
  165: [[100], [108]],
}
