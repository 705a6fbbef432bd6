import { StoreType } from './ids'
import type { Row } from './StaticDataManager'

type Goods = Row<'Shop'>

/** Diamonds that cost less until they were bought once. */
export const discountedGoods = 105
const discount = 0.7

/** The week card of the raw stones. */
export const weekCardGoods = 2101

/** The second line of the seven-day sign-in. */
export const miniSignGoods = 2104
/** The keys that grow with each summon. */
export const juniorKeyGoods = 2102
export const seniorKeyGoods = 2103

/** The steward of the territory, for a week and for a month. */
export const stewardGoods = { week: 2105, month: 2106 } as const

/** Whether a platform takes dollars, not yuan. */
export const takesDollars = (platform: Row<'Platform'> | null) => platform?.money_type === 2

/** What goods cost in money. `bought`: how often the player has bought them. */
export function moneyPrice(goods: Goods, bought: number, isInDollars = false): number {
  const price = isInDollars ? goods.price_us : goods.price_rmb
  return goods.id === discountedGoods && !bought ? Math.floor(discount * price) : price
}

/** Neither money, nor items, nor an ad. */
export const isFree = ({ price, price_rmb, ad_id }: Goods) => !price.length && !price_rmb && !ad_id

/** Diamonds come twice the first time. */
export const isDouble = (goods: Goods, bought: number) => goods.shop_type === StoreType.ZUANSHI && !bought

/** The group of items that can be bought anew each day. */
const dailyGroup = 1

/** Bought counts of these begin anew at midnight. */
export const isDailyOffer = ({ shop_type, item_type }: Goods) =>
  shop_type === StoreType.MEIRI ||
  shop_type === StoreType.SILVER ||
  (shop_type === StoreType.DAOJU && item_type === dailyGroup)

/** Points of the battle pass, for who has bought it. */
export const passPointGoods = 2011

/** What buys each of the three funds, by type from 1: for levels, the circle, the tower. */
export const fundGoods = [1216, 1217, 1218]

/** The fund that runs for a week. */
export const limitFundGoods = 1222

/** How much more experience each of the month card and the one for ever brings, in per cent. */
export const cardExperience = 10
