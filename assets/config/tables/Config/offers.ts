export default {
  /** What the three funds give in all. */
  72: [
    [1, 2, 6800],
    [1, 4, 3000],
  ],
  73: [
    [1, 2, 8800],
    [1, 14, 120],
  ],
  74: [
    [1, 2, 9800],
    [1, 16, 200],
  ],
  /** Ad gifts a day. */
  137: [[5]],
  /** Free gift beside the recharge quests. */
  150: [[1, 4, 50]],
  /** Yuan paid below which the diamond shop hides these goods. */
  165: [[100], [108]],
}
