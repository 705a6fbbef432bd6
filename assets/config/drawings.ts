type Effect = [colourOrKind: number, attribute: number, value: number]
type Line = [name: string, quality: number, usable: number, price: number, base: Effect[], extra: Effect[]]

const board = 1
const gem = 2

/**
 * Drawings for gems: lowest gem level, price in gem shards (the first one is free), effects. Saved data refers to them
 * by number, so add new ones at the end.
 */
const lines: Line[] = [
  ['学徒图纸', 2, 0, 0, [[0, 1, 120]], [[board, 2, 150]]],
  ['烈火图纸', 3, 2, 60, [[1, 2, 80], [2, 1, 400]], [[gem, 2, 30]]],
  ['碧水图纸', 3, 2, 60, [[3, 1, 800], [4, 3, 50]], [[gem, 1, 300]]],
  ['大地图纸', 3, 2, 60, [[4, 3, 80], [1, 1, 400]], [[board, 3, 300]]],
  ['狂战士图纸', 4, 3, 180, [[1, 2, 240], [2, 8, 40]], [[board, 8, 600]]],
  ['吸血鬼图纸', 4, 3, 180, [[1, 6, 40], [3, 1, 2400]], [[board, 6, 600]]],
  ['风行者图纸', 4, 3, 180, [[3, 7, 40], [4, 3, 240]], [[board, 7, 600]]],
  ['双刃图纸', 5, 3, 450, [[1, 9, 50], [2, 2, 360]], [[gem, 29, 60], [board, 9, 600]]],
  ['荆棘图纸', 5, 3, 450, [[4, 10, 50], [3, 3, 360]], [[gem, 30, 60], [board, 10, 600]]],
  ['雷霆图纸', 5, 3, 450, [[2, 11, 50], [1, 2, 360]], [[gem, 31, 60], [board, 11, 600]]],
  ['国王图纸', 6, 4, 1200, [[0, 1, 1000], [0, 2, 90]], [[board, 22, 800], [gem, 18, 20]]],
  ['星环图纸', 7, 5, 2500, [[0, 2, 180], [0, 3, 150]], [[board, 23, 1000], [gem, 20, 30]]],
  // No effect for a full board, as gems of the last level are too bulky to fill it.
  ['永恒图纸', 8, 6, 5000, [[0, 2, 450], [0, 3, 350]], [[gem, 2, 600], [gem, 18, 60]]],
]

export const drawings = lines.map(([name, quality, usable, price, base_effect, extra_effect], index) => ({
  id: index + 1,
  name,
  quality,
  usable,
  price,
  base_effect,
  extra_effect,
}))
