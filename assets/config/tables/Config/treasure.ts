export default {
  /** One search, and the map pieces at which they stop growing back. */
  63: [[1, 51, 1]],
  65: [[50]],
  /** A new order, all orders new. */
  67: [[1, 54, 1]],
  68: [[1, 55, 1]],
  /** Reforging a tool, plainly and with diamonds. */
  71: [
    [1, 56, 1],
    [1, 2, 50],
  ],
  /** Full flawlessness, in ten-thousandths. */
  76: [[10000]],
  /** Gift packs. */
  135: [[2301, 2302, 2303]],
}
