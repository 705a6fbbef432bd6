import type { Items } from './quests'

/**
 * Counted items that rewards and prices are made of: id, and what one is worth in diamonds.
 * In a day a busy player of a middling level earns about 250 diamonds, 200 star sand and 50,000 gold.
 */
const goods = {
  gold: [1, 0.002],
  diamond: [2, 1],
  starSand: [4, 1],
  arenaTicket: [5, 10],
  fireFeather: [6, 1],
  phoenixFeather: [7, 8],
  dropStone: [8, 3],
  jadeLeaf: [9, 3],
  sealMark: [10, 1],
  goldLeaf: [11, 5],
  servitorHeart: [12, 6],
  starCandy: [13, 4],
  honeyCake: [14, 15],
  feast: [15, 70],
  hourglass: [16, 6],
  fairyStone: [17, 1],
  dragonScale: [18, 4],
  fairyBell: [19, 10],
  stoneFire: [20, 8],
  stoneSea: [21, 8],
  stoneWind: [22, 8],
  stoneLight: [23, 15],
  stoneNight: [24, 15],
  gemDust: [25, 0.5],
  gemEssence: [26, 20],
  gemShard: [27, 4],
  courage: [28, 0.1],
  thunderCharm: [29, 50],
  nameCard: [30, 100],
  endlessBreath: [31, 1],
  passPoint: [33, 1],
  minerHorn: [35, 10],
  forestKey: [36, 30],
  summons: [37, 100],
  mapPiece: [51, 4],
  silver: [52, 0.02],
  treasureCoin: [53, 2],
  orderTicket: [54, 15],
  ordersTicket: [55, 40],
  craftHammer: [56, 10],
  emberPiece: [61, 4],
  dewPiece: [62, 4],
  vinePiece: [63, 4],
  cloudPiece: [64, 4],
  thunderPiece: [65, 6],
  frostPiece: [66, 6],
  rockPiece: [67, 6],
  galePiece: [68, 6],
  dragonPiece: [69, 10],
  moonPiece: [70, 10],
  lightPiece: [71, 10],
  starPiece: [72, 20],
  gardenTicket: [97, 20],
  forestEssence: [98, 0.5],
  minerFood: [99, 10],
  starOre: [101, 0.5],
  boneCoin: [102, 10],
  voucher: [999, 10],
} satisfies Record<string, [id: number, worth: number]>

export type Good = keyof typeof goods
export type Pack = Partial<Record<Good, number>>

export const idOf = (name: Good) => goods[name][0]

/** `{ diamond: 100, starSand: 50 }` as a list of items. */
export const pack = (contents: Pack): Items =>
  Object.entries(contents).map(([name, count]) => [1, idOf(name as Good), count])

/** What a pack is worth in diamonds. */
export const worth = (contents: Pack) =>
  Object.entries(contents).reduce((sum, [name, count]) => sum + goods[name as Good][1] * count, 0)

/** Rows 1, 2, 3 … */
export const numbered = <Row>(rows: Row[], first = 1) =>
  Object.fromEntries(rows.map((row, index) => [first + index, row]))

/** `count` rows, made from their numbers. */
export const ladder = <Row>(count: number, row: (level: number) => Row, first = 1) =>
  numbered(
    Array.from({ length: count }, (_, index) => row(first + index)),
    first,
  )
