import { qualityNames } from '../quests'

const above = (quality: number) => `${qualityNames[quality - 1]}以上`

const fighting = [
  [0, '不限'],
  [6, '吸血'],
  [7, '闪避'],
  [8, '暴击'],
  [9, '连击'],
  [10, '反击'],
  [11, '击晕'],
] as const
const attributes = {
  param1: fighting.map(([id]) => [id]),
  param2: fighting.map(([id]) => [id]),
  param1_show: fighting.map(([, name]) => name),
  param2_show: fighting.map(([, name]) => name),
}

export default {
  /** Artifacts that stop the automatic treasure hunt. */
  1: { param1: [[0], [3], [4], [5], [6]], param1_show: ['不限', above(3), above(4), above(5), above(6)] },
  /** Two pairs of attributes that make a summoned piece worth keeping. */
  2: attributes,
  3: attributes,
  /** Pieces summoned at once, and the circle levels that allow the second choice and on. */
  4: {
    param1: [[1], [2], [3], [5], [10]],
    param1_show: ['1件', '2件', '3件', '5件', '10件'],
    param2: [[3], [6], [9], [12]],
  },
  5: { param1: [[1]], param1_show: ['直接出售'] },
  /** The quality that is never sold. */
  6: { param1: [[6]], param1_show: [qualityNames[5]] },
}
