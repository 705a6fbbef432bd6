import { pack } from '../../goods'

export default {
  /** What the three funds give in all. */
  72: pack({ diamond: 6800, starSand: 3000 }),
  73: pack({ diamond: 8800, honeyCake: 120 }),
  74: pack({ diamond: 9800, hourglass: 200 }),
  /** Ad gifts a day. */
  137: [[5]],
  /** Free gift beside the recharge quests. */
  150: pack({ starSand: 50 }),
  /** Yuan paid below which the diamond shop hides these goods. */
  165: [[100], [108]],
}
