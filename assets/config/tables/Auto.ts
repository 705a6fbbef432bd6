import { qualityNames } from '../quests'

const above = (quality: number) => `${qualityNames[quality - 1]}以上`

/** A piece has at most one attribute of each group, so it can match a choice from both. */
const fighting: Choice[] = [
  [6, '吸血'],
  [7, '闪避'],
  [8, '暴击'],
  [9, '连击'],
  [10, '反击'],
  [11, '击晕'],
]
const guarding = fighting.map(([id, name]): Choice => [id + 6, `抗${name}`])
const any: Choice = [0, '不限']

type Choice = [attribute: number, name: string]
const ids = (choices: Choice[]) => [any, ...choices].map(([id]) => [id])
const names = (choices: Choice[]) => [any, ...choices].map(([, name]) => name)
const attributes = {
  param1: ids(fighting),
  param2: ids(guarding),
  param1_show: names(fighting),
  param2_show: names(guarding),
}

export default {
  /** Qualities of artifacts at which auto-hunt stops. */
  1: { param1: [[0], [3], [4], [5], [6]], param1_show: ['不限', above(3), above(4), above(5), above(6)] },
  /** Two filters for summoned pieces, each a pair of attributes. */
  2: attributes,
  3: attributes,
  /**
   * Pieces summoned at once, and the circle levels that unlock the second choice and on. The red point uses the number
   * of pieces as an index there, so the last level is repeated in fifth place.
   */
  4: {
    param1: [[1], [2], [3], [5], [10]],
    param1_show: ['1件', '2件', '3件', '5件', '10件'],
    param2: [[3], [6], [9], [12], [12]],
  },
  /** Whether a piece that matches the filters, but is weaker than the worn one, is sold or kept. */
  5: { param1: [[1], [2]], param1_show: ['较弱的也出售', '较弱的也保留'] },
  /** Pieces of this quality or better can be protected from being sold. */
  6: { param1: [[6]], param1_show: [qualityNames[5]] },
}
