import type { Good } from './goods'

interface Resource {
  name: string
  icon: string
  item: Good
  /** Yield of the lowest level; each further one adds half of it. */
  count: number
  /** Few grow, and there is one more thing to find. */
  mysterious?: Good
}

/** What grows on the land, each at levels 1 to 5: the ids of the second kind are 21 to 25. */
export const resources: Resource[] = [
  { name: '金矿脉', icon: 'resGold', item: 'gold', count: 3000 },
  { name: '星砂丘', icon: 'resSand', item: 'starSand', count: 6 },
  { name: '金叶林', icon: 'resGoldLeaf', item: 'goldLeaf', count: 4 },
  { name: '宝石田', icon: 'resGem', item: 'gemDust', count: 40 },
  { name: '糖果树', icon: 'resCandy', item: 'starCandy', count: 2 },
  { name: '钻石矿洞', icon: 'resDiamond', item: 'diamond', count: 10, mysterious: 'hourglass' },
]
/** The levels of what grows, by the level of the hero from which on it does. */
export const resourceLevels = [1, 15, 25, 40, 55].map((from, index) => ({ level: index + 1, from }))
export const resourceId = (kind: number, level: number) => (kind + 1) * 10 + level
