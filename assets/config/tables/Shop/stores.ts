/*
 * Assembles the shop rows that are sold for in-game currencies, together with the daily offers and
 * a test product. Most goods pass through `shelf`, which numbers them from a first id and computes
 * the price from `worth`. Goods with a hand-set price go through `single`, and gold and drawings
 * are generated from their own lists. `joined` merges the groups into one table, so the id ranges
 * have to stay apart.
 */
import { drawings } from '../../drawings'
import { type Good, idOf, joined, pack, worth, one } from '../../goods'
import { money } from '../../prices'
import type { Items } from '../../quests'
import common from '../Item/common'
import growth from '../Item/growth'

/**
 * Looked up by id for the names of shelf goods. A good that neither table contains makes `shelf`
 * throw on load, and where both have an id, `growth` wins.
 */
const items: Record<string, { name: string }> = { ...common, ...growth }

/** `StoreType` */
const store = { daily: 1, items: 2, gold: 3, tower: 5, gems: 6, drawings: 7, detectors: 8, silver: 9, seal: 10 }
/** Positions of the headings in `Config` 37. */
const heading = { common: 1, growth: 2, rare: 3, gems: 4 }
/** Heading of a drawing, by its quality. */
const drawingHeading = (quality: number) => (quality < 4 ? 5 : quality < 6 ? 6 : 7)

/**
 * Without a limit the row gets 0, which means that the good can be bought repeatedly.
 */
type Line = [item: Good, count: number, limit?: number]

/**
 * Goods for a currency, priced by their worth. A `factor` below 1 is a discount. Purchases are saved by id, so add new
 * goods at the end.
 */
function shelf(first: number, shop_type: number, currency: Good, lines: Line[], item_type = 0, factor = 1) {
  // Ids run on from `first` without gaps, so the room before the next range bounds a shelf. The
  // one at 201 holds six goods and can take three more before it reaches 210.
  return Object.fromEntries(
    lines.map(([item, count, limit = 0], index) => {
      // Both worths are in the same unit, so their quotient is the number of currency units. Goods
      // worth 50, at a factor of 0.7 and with a currency worth 10, give 3.5, rounded to 4. The
      // minimum of 1 keeps cheap goods from rounding down to a price of zero.
      const price = Math.max(1, Math.round((factor * worth({ [item]: count })) / worth({ [currency]: 1 })))
      const row = { name: items[idOf(item)]!.name, goods: pack({ [item]: count }), price: pack({ [currency]: price }) }
      // Tenths of the full price that remain to be paid, not the part saved: 0.7 becomes 7. Zero
      // means no discount.
      const discount = factor < 1 ? 10 * factor : 0
      return [first + index, { ...row, limit, shop_type, item_type, discount }]
    }),
  )
}

/** Goods with a price of their own. */
const single = (name: string, goods: Items, price: Items, shop_type: number, item_type = 0, limit = 0) => ({
  name,
  goods,
  price,
  limit,
  shop_type,
  item_type,
})
/**
 * Bags are given by item id, as an entry of kind, id and count. Ids 38 to 40 are built in
 * Item/growth.ts, and the names in rows 601 to 605 repeat the ones there, so change both together.
 */
const bag = (item: number): Items => [[1, item, 1]]
const detector = (id: number, count: number): Items => [[14, id, count]]

/**
 * Drawings take 700 plus their own id, so a priced drawing with id 101 would meet the detectors at
 * 801. From quality 6 on, their price is divided by ten and paid in essence: 300 becomes 30, so
 * such prices should be multiples of ten.
 */
export default joined(
  {
    /** For testing payments. The debug console buys it. */
    1: {
      name: '测试商品',
      goods: pack({ diamond: 10 }),
      ...money(1),
      shop_type: 0,
      voucher: 1,
      product_id: 'test_1',
    },

    /** A free gift, gifts for ads, and cheap packs. */
    401: { name: '每日礼物', goods: pack({ starSand: 60 }), limit: 1, shop_type: store.daily },
    402: { name: '广告补给', goods: pack({ voucher: 1 }), limit: 3, shop_type: store.daily, ad_id: 12 },
    403: {
      name: '每日热卖',
      goods: pack({ starSand: 100 }),
      ...money(1),
      limit: 1,
      shop_type: store.daily,
      voucher: 1,
      product_id: 'daily_403',
    },
    404: {
      name: '每日精选',
      goods: pack({ summons: 2 }),
      ...money(6),
      limit: 1,
      shop_type: store.daily,
      voucher: 1,
      product_id: 'daily_404',
    },
  },

  shelf(
    201,
    store.items,
    'diamond',
    [
      ['starSand', 50, 5],
      ['hourglass', 10, 5],
      ['arenaTicket', 2, 3],
      ['mapPiece', 10, 3],
      ['fairyBell', 3, 5],
      ['goldLeaf', 5, 5],
    ],
    heading.common,
    0.7,
  ),
  shelf(210, store.items, 'diamond', [['summons', 1]], heading.rare),
  shelf(
    221,
    store.items,
    'diamond',
    [
      ['starCandy', 5],
      ['honeyCake', 2],
      ['fairyStone', 50],
      ['fireFeather', 50],
      ['phoenixFeather', 5],
      ['dropStone', 10],
      ['craftHammer', 3],
      ['stoneFire', 5],
      ['stoneSea', 5],
      ['stoneWind', 5],
      ['stoneLight', 3],
      ['stoneNight', 3],
      ['gemDust', 100],
      ['gemShard', 10],
    ],
    heading.growth,
  ),
  shelf(
    241,
    store.items,
    'diamond',
    [
      ['servitorHeart', 1],
      ['feast', 1],
      ['forestKey', 1],
      ['nameCard', 1],
    ],
    heading.rare,
  ),

  Object.fromEntries(
    [1, 5, 20, 100].map((tenThousands, index) => {
      const goods = { gold: 10_000 * tenThousands }
      // The worth is used directly as the number of diamonds, without the rounding and the minimum
      // that `shelf` applies, so each amount of gold must be worth a whole number.
      const price = pack({ diamond: worth(goods) })
      // Ids and pictures follow the position: the second amount, 50,000 gold, is row 302 with
      // `gold2`.
      const icon = `gold${index + 1}`
      return [301 + index, { name: `${tenThousands}万金币`, icon, goods: pack(goods), price, shop_type: store.gold }]
    }),
  ),

  shelf(501, store.tower, 'endlessBreath', [
    ['starSand', 50, 10],
    ['dropStone', 20, 10],
    ['phoenixFeather', 5, 10],
    ['hourglass', 10, 10],
    ['gemEssence', 2, 5],
    ['servitorHeart', 2, 5],
    ['feast', 1, 5],
    ['summons', 1, 3],
    ['thunderPiece', 10, 3],
    ['frostPiece', 10, 3],
    ['rockPiece', 10, 3],
    ['galePiece', 10, 3],
  ]),

  {
    601: single('粗布宝石袋', bag(38), pack({ gemDust: 100 }), store.gems, heading.gems),
    602: single('丝绒宝石袋', bag(39), pack({ gemShard: 40 }), store.gems, heading.gems),
    603: single('鎏金宝石袋', bag(40), pack({ gemEssence: 20 }), store.gems, heading.gems),
    604: single('粗布宝石袋', bag(38), pack({ diamond: 60 }), store.gems, heading.gems),
    605: single('丝绒宝石袋', bag(39), pack({ diamond: 180 }), store.gems, heading.gems),
  },

  /** The best drawings cost gem essence instead of gem shards. */
  Object.fromEntries(
    drawings
      .filter(({ price }) => price)
      .map(({ id, name, price, quality }) => [
        700 + id,
        single(
          name,
          one({ drawing: id }),
          quality < 6 ? pack({ gemShard: price }) : pack({ gemEssence: price / 10 }),
          store.drawings,
          drawingHeading(quality),
          1,
        ),
      ]),
  ),

  {
    801: single('铜制探测器', detector(1, 5), pack({ treasureCoin: 20 }), store.detectors),
    802: single('水晶探测器', detector(2, 5), pack({ treasureCoin: 60 }), store.detectors),
    803: single('考古学家的放大镜', detector(3, 5), pack({ treasureCoin: 60 }), store.detectors),
    804: single('龙眼探测器', detector(4, 5), pack({ diamond: 200 }), store.detectors),
    805: single('星环探测仪', detector(5, 5), pack({ diamond: 600 }), store.detectors),
  },

  shelf(901, store.silver, 'silver', [
    ['mapPiece', 5, 5],
    ['treasureCoin', 10, 10],
    ['craftHammer', 2, 10],
    ['orderTicket', 1, 3],
    ['ordersTicket', 1, 1],
    ['hourglass', 5, 5],
  ]),

  shelf(1001, store.seal, 'sealMark', [
    ['starSand', 50, 5],
    ['thunderCharm', 1, 5],
    ['fireFeather', 50, 5],
    ['phoenixFeather', 5, 5],
    ['fairyBell', 5, 5],
    ['dragonScale', 10, 5],
    ['servitorHeart', 2, 3],
    ['feast', 1, 3],
    ['summons', 1, 2],
    ['emberPiece', 10, 3],
    ['dewPiece', 10, 3],
    ['vinePiece', 10, 3],
    ['cloudPiece', 10, 3],
  ]),
  /** Goods of the travelling trader in the seal trial. */
  shelf(
    1051,
    store.seal,
    'sealMark',
    [
      ['thunderCharm', 1, 2],
      ['starSand', 100, 2],
      ['honeyCake', 5, 2],
      ['gemEssence', 2, 2],
      ['summons', 1, 1],
    ],
    0,
    0.6,
  ),
)
