import { pack } from '../goods'

const normal = [
  [1, 5500],
  [2, 3000],
  [3, 1200],
  [4, 280],
  [5, 20],
]
const better = [
  [2, 3000],
  [3, 4500],
  [4, 2100],
  [5, 400],
]

export default {
  1: { name: '普通刷新', refresh: normal, drop_show: normal, cost: pack({ fairyBell: 1 }), refresh_times: [20] },
  /** The first refresh of the day is free. The price rises after the fifth and the tenth one. */
  2: {
    name: '超级刷新',
    refresh: better,
    drop_show: better,
    cost: [0, 30, 60, 100].flatMap(diamond => pack({ diamond })),
    refresh_times: [1, 5, 10, 15],
  },
}
