/*
 * Lists the treasure finders and completes their descriptions from their attributes, so that text
 * and effect cannot drift apart.
 */
import { numbered } from '../goods'

type Line = [name: string, icon: string, quality: number, attributes: [id: number, value: number][], desc: string]

const finders: Line[] = [
  ['木制探测棒', 'finderStick', 1, [], '随手折下的树枝，用多少次都不会坏。'],
  ['铜制探测器', 'finderCopper', 3, [[1, 10000]], '对金属格外敏感，更容易发现好东西。'],
  ['水晶探测器', 'finderCrystal', 4, [[1, 20000], [2, 5000]], '水晶发光的时候，脚下一定有宝物。'],
  ['考古学家的放大镜', 'finderLens', 4, [[2, 20000]], '看得越仔细，挖出来的宝物越完整。'],
  ['龙眼探测器', 'finderDragon', 5, [[1, 40000], [2, 10000]], '龙族对宝藏的直觉从不出错。'],
  ['星环探测仪', 'finderStar', 6, [[1, 100000], [2, 20000]], '循着星环的光芒，传说中的宝物无处可藏。'],
]

/** Effects of the first two hunting attributes on a search. */
const uses = ['', '高品质宝物出现的权重', '宝物的完美度']
/**
 * The id picks the text in `uses`, whose empty first entry makes ids start at 1. Values are
 * hundredths of a percent: [1, 10000] reads +100%. Without attributes, as for the first finder,
 * nothing is appended.
 */
const useOf = (attributes: Line[3]) =>
  attributes.length
    ? `每次探测用掉一个：${attributes.map(([id, value]) => `${uses[id]}+${value / 100}%`).join('，')}。`
    : ''

export default numbered(
  finders.map(([name, icon, quality, tattr_finder, desc]) => ({
    name,
    icon,
    quality,
    tattr_finder,
    desc: desc + useOf(tattr_finder),
  })),
  0,
)
