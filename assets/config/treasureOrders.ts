import { finds, keptKinds, treasureMaps } from './finds'
import { type Pack, pack } from './goods'

const collectors = ['宝石匠', '药剂师', '王室总管', '图书馆长']
const counts = [2, 3, 5]

const rewards: Pack[] = [
  { treasureCoin: 40 },
  { mapPiece: 15 },
  { craftHammer: 8 },
  { diamond: 60 },
  { treasureCoin: 120 },
]

/** Orders for any artifacts of a type: three per type. */
const byKind = keptKinds.flatMap((kind, index) =>
  counts.map((count, place) => ({
    name: `${collectors[index]}的收藏`,
    short_desc: `上交${count}件${kind}`,
    desc: `${collectors[index]}正在收集${kind}，什么样的都可以，只要${count}件。`,
    quality: 2 + place,
    order_type: 1,
    param1: count,
    param2: index + 1,
    reward: pack(rewards[(index + place) % 3]!),
  })),
)

/** Orders for a certain artifact. Nobody orders the rare ones, as players keep them. */
const byFind = finds
  .filter(({ quality, kind }) => kind <= keptKinds.length && quality <= 4)
  .map(({ id, name, quality }, index) => ({
    name: '指名委托',
    short_desc: `上交1件${name}`,
    desc: `一位不愿透露姓名的客人愿意出高价收购${name}。`,
    quality: quality + 1,
    order_type: 2,
    param1: 1,
    param2: id,
    reward: pack(rewards[3 + (index % 2)]!),
  }))

export const kindOrders = byKind.map((order, index) => ({ id: index + 1, ...order }))
export const findOrders = byFind.map(order => ({ id: 1000 + order.param2, ...order }))

/** The orders that can appear on a map. */
export const ordersOf = (map: (typeof treasureMaps)[number]) => [
  ...kindOrders.map(order => order.id),
  ...findOrders.filter(order => map.finds.some(find => find.id === order.param2)).map(order => order.id),
]
