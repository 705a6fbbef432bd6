import type { Good } from './goods'

interface Resource {
  name: string
  icon: string
  item: Good
  /** Yield at level 1. Each further level adds half of it. */
  count: number
  /** A rare resource, which also gives one of this item. */
  mysterious?: Good
}

/** Resources of a territory, each with levels 1 to 5. The ids of the second resource are 21 to 25. */
export const resources: Resource[] = [
  { name: '金矿脉', icon: 'resGold', item: 'gold', count: 3000 },
  { name: '星砂丘', icon: 'resSand', item: 'starSand', count: 6 },
  { name: '金叶林', icon: 'resGoldLeaf', item: 'goldLeaf', count: 4 },
  { name: '宝石田', icon: 'resGem', item: 'gemDust', count: 40 },
  { name: '糖果树', icon: 'resCandy', item: 'starCandy', count: 2 },
  { name: '钻石矿洞', icon: 'resDiamond', item: 'diamond', count: 10, mysterious: 'hourglass' },
]
/** Levels of the resources, and the hero level from which on they grow. */
export const resourceLevels = [1, 15, 25, 40, 55].map((from, index) => ({ level: index + 1, from }))
export const resourceId = (kind: number, level: number) => (kind + 1) * 10 + level
