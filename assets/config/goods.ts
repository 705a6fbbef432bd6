import { ItemClazz, ResType } from '../../src/tables/ids'
import type { Items } from './quests'

/**
 * Counted items for rewards and prices: id, and worth of one in diamonds.
 * A busy player of a middling level earns about 600 diamonds, 1,000 star sand and 400,000 gold in a day: see
 * `tools/career.ts`.
 */
const goods = {
  gold: [ResType.GOLD, 0.002],
  diamond: [ResType.DIAMOND, 1],
  /** Not for sale. */
  experience: [ResType.EXP_ROLE, 0],
  starSand: [ResType.MENPIAO, 1],
  arenaTicket: [ResType.JJC_MENPIAO, 10],
  fireFeather: [ResType.HUOYU, 1],
  phoenixFeather: [ResType.FENGHUANGYU, 8],
  dropStone: [ResType.SHUIDISHI, 3],
  sealMark: [ResType.SHIJIANZHENGMING, 1],
  goldLeaf: [ResType.JYZ, 5],
  servitorHeart: [ResType.SERVITORHEART, 6],
  starCandy: [ResType.STARCANDY, 4],
  honeyCake: [ResType.HONEYCAKE, 15],
  feast: [ResType.FEAST, 70],
  hourglass: [ResType.HOURGLASS, 6],
  fairyStone: [ResType.FAIRYSTONE, 1],
  dragonScale: [ResType.DRAGONSCALE, 2],
  fairyBell: [ResType.FAIRYEGG, 10],
  stoneFire: [ResType.STONEFIRE, 8],
  stoneSea: [ResType.STONESEA, 8],
  stoneWind: [ResType.STONEWIND, 8],
  stoneLight: [ResType.STONELIGHT, 15],
  stoneNight: [ResType.STONENIGHT, 15],
  gemDust: [ResType.GEMDUST, 0.5],
  /** Contains a simple gem. */
  gemBag: [38, 50],
  gemEssence: [ResType.GEMESSENCE, 20],
  gemShard: [ResType.GEMSHARD, 4],
  courage: [ResType.YONGQIZHI, 1],
  thunderCharm: [ResType.THUNDERCHARM, 50],
  nameCard: [ResType.NAMECARD, 100],
  endlessBreath: [ResType.WUJINZHIXI, 1],
  passPoint: [ResType.PASSPOINT, 1],
  minerHorn: [ResType.MINERHORN, 10],
  forestKey: [ResType.FORESTKEY, 30],
  summons: [ResType.SUMMONS, 100],
  mapPiece: [ResType.MAPFRAGMENT, 4],
  silver: [ResType.SILVERCOIN, 0.02],
  treasureCoin: [ResType.TREASURECOIN, 2],
  orderTicket: [ResType.TREASURETASKREFRESH, 15],
  ordersTicket: [ResType.TREASURETASKSREFRESH, 40],
  craftHammer: [ResType.CRAFTHAMMER, 10],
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
  gardenTicket: [ResType.GARDENCOIN, 80],
  forestEssence: [ResType.GARDENPRIME, 0.004],
  minerFood: [ResType.MINECOIN, 75],
  starOre: [ResType.MAX, 0.7],
  boneCoin: [ResType.BONECOIN, 18],
  voucher: [ResType.DDJ, 10],
} satisfies Record<string, [id: number, worth: number]>

export type Good = keyof typeof goods
export type Pack = Partial<Record<Good, number>>

export const idOf = (name: Good) => goods[name][0]

const classes = {
  rune: ItemClazz.FUSHI,
  title: ItemClazz.TITLE,
  fashion: ItemClazz.SHIZHUANG,
  frame: ItemClazz.TOUXIANGKUANG,
  fairy: ItemClazz.FAIRY,
  equipment: ItemClazz.EQUIP,
  servitor: ItemClazz.SHIMO,
  drawing: ItemClazz.GEM_TUZHI,
  bag: ItemClazz.LIBAO,
  rareServitor: ItemClazz.ZHUNSHUSHIMO,
  wing: ItemClazz.WING,
}

/** `{ diamond: 100, starSand: 50 }` as a list of items. */
export const pack = (contents: Pack): Items =>
  Object.entries(contents).map(([name, count]) => [1, idOf(name as Good), count])

/** One each of items that aren't counted, by row: `{ title: 21, frame: 205 }`. */
export const one = (things: Partial<Record<keyof typeof classes, number>>): Items =>
  Object.entries(things).map(([name, id]) => [classes[name as keyof typeof classes], id, 1])

/** Worth of an item in diamonds, by id. */
export const worthOf: ReadonlyMap<number, number> = new Map(Object.values(goods).map(([id, worth]) => [id, worth]))

/** Worth of a pack in diamonds. */
export const worth = (contents: Pack) =>
  Object.entries(contents).reduce((sum, [name, count]) => sum + goods[name as Good][1] * count, 0)

/** Rows 1, 2, 3 … If saved data refers to the numbers, add new rows at the end. */
export const numbered = <Row>(rows: Row[], first = 1) =>
  Object.fromEntries(rows.map((row, index) => [first + index, row]))

/** Combines several lists into one table. Their numbers must not overlap. */
export function joined(...lists: Record<number, object>[]) {
  const rows: Record<number, object> = {}
  for (const [id, row] of lists.flatMap(list => Object.entries(list))) {
    if (id in rows) throw new Error(`Two rows have the id ${id}`)
    rows[Number(id)] = row
  }
  return rows
}

/** Creates `count` rows from their numbers. */
export const ladder = <Row>(count: number, row: (level: number) => Row, first = 1) =>
  numbered(
    Array.from({ length: count }, (_, index) => row(first + index)),
    first,
  )
