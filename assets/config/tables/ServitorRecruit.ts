/*
 * Two ways to recruit servitors: a plain one without a cost, and one that takes a summons.
 */
import { pack } from '../goods'

/**
 * The shares in each `incubate` list add up to 10,000, so raise one only by lowering another.
 */
export default {
  1: {
    not: '普通招募',
    times: 5,
    incubate: [
      [1, 3600],
      [2, 3000],
      [3, 2000],
      [4, 1000],
      [5, 350],
      [6, 50],
    ],
  },
  2: {
    not: '高级招募',
    baodi: 30,
    incubate: [
      [3, 4000],
      [4, 3400],
      [5, 1900],
      [6, 550],
      [7, 130],
      [8, 20],
    ],
    cost: pack({ summons: 1 }),
  },
}
