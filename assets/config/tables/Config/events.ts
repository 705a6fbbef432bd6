export default {
  /** Garden: diamonds of each quick gathering, a further seat, one draw. */
  89: [[0, 20, 50, 100]],
  90: [[1, 2, 100]],
  91: [[1, 97, 1]],

  /** Mine: bonus of a fitting servitor in hundredths of a percent, one dispatch, hurrying, a new mine, one draw. */
  114: [[2000]],
  115: [[1, 99, 1]],
  116: [[1, 35, 1]],
  117: [[1, 2, 10]],
  123: [[1, 101, 100]],
  /** Seconds that a horn saves, and the free new mines. */
  124: [[1800]],
  125: [[3]],

  /** Digging: one dig, one draw, what a draw gives. */
  127: [[1, 28, 1]],
  128: [[1, 102, 5]],
  130: [[1, 28, 10]],

  /** Forest boxes: price of each draw. */
  159: [0, 1, 1, 2, 2, 3, 3, 4, 5, 6, 8, 10].map(count => [1, 36, count]),
}
