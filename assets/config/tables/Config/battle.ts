export default {
  /** Arena: new rivals, one fight, what a rival shows as reward, most tickets without and with the card. */
  9: [[1, 1, 2000]],
  11: [[1, 5, 1]],
  14: [
    [1, 1, 1000],
    [1, 2, 5],
  ],
  15: [[10], [15]],

  /** Servitor gift of the adventure: every so many stages, its goods, its item. */
  146: [[5]],
  147: [[2401]],
  148: [[1, 12, 1]],

  /** Cross-server arena: free fights a day, reward shown, price of each further fight, new rivals. */
  151: [[5]],
  152: [[1, 2, 10]],
  153: [
    [1, 2, 50],
    [1, 2, 50],
    [1, 2, 100],
    [1, 2, 100],
    [1, 2, 150],
  ],
  155: [[1, 1, 5000]],
}
