type Effect = [colourOrKind: number, attribute: number, value: number]
type Line = [name: string, quality: number, usable: number, price: number, base: Effect[], extra: Effect[]]

const board = 1
const gem = 2

/** Drawings for gems: lowest gem level, price in gem shards (the first one is there from the start), effects. */
const lines: Line[] = [
  ['学徒图纸', 2, 0, 0, [[0, 1, 40]], [[board, 2, 60]]],
  ['烈火图纸', 3, 0, 60, [[1, 2, 16], [2, 1, 50]], [[gem, 2, 12]]],
  ['碧水图纸', 3, 0, 60, [[3, 1, 90], [4, 3, 6]], [[gem, 1, 60]]],
  ['大地图纸', 3, 0, 60, [[4, 3, 10], [1, 1, 50]], [[board, 3, 90]]],
  ['狂战士图纸', 4, 0, 180, [[1, 2, 26], [2, 8, 20]], [[board, 8, 400]]],
  ['吸血鬼图纸', 4, 0, 180, [[1, 6, 20], [3, 1, 140]], [[board, 6, 400]]],
  ['风行者图纸', 4, 0, 180, [[3, 7, 20], [4, 4, 5]], [[board, 7, 400]]],
  ['双刃图纸', 5, 0, 450, [[1, 9, 30], [2, 2, 36]], [[gem, 29, 60], [board, 9, 600]]],
  ['荆棘图纸', 5, 0, 450, [[4, 10, 30], [3, 3, 18]], [[gem, 30, 60], [board, 10, 600]]],
  ['雷霆图纸', 5, 0, 450, [[2, 11, 30], [1, 2, 36]], [[gem, 31, 60], [board, 11, 600]]],
  ['国王图纸', 6, 4, 1200, [[0, 1, 160], [0, 2, 30]], [[board, 22, 800], [gem, 18, 20]]],
  ['星环图纸', 7, 5, 2500, [[0, 2, 50], [0, 3, 25]], [[board, 23, 1000], [gem, 20, 30]]],
  // Gems of the last level are too bulky to fill the board.
  ['永恒图纸', 8, 6, 5000, [[0, 2, 70], [0, 3, 35]], [[gem, 2, 150], [gem, 18, 60]]],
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
