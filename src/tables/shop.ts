import { StoreType } from './ids'
import type { Row } from './StaticDataManager'

type Goods = Row<'Shop'>

/** Diamonds that are discounted on the first purchase. */
export const discountedGoods = 105
const discount = 0.7

/** The week card of the raw stones. */
export const weekCardGoods = 2101

/** The second row of the seven-day sign-in. */
export const miniSignGoods = 2104
/** Keys that grow with each summon. */
export const juniorKeyGoods = 2102
export const seniorKeyGoods = 2103

/** The steward of the territory, for a week or a month. */
export const stewardGoods = { week: 2105, month: 2106 } as const

/** Whether a platform's prices are in dollars instead of yuan. */
export const takesDollars = (platform: Row<'Platform'> | null) => platform?.money_type === 2

/** The price in money. `bought` is the number of earlier purchases. */
export function moneyPrice(goods: Goods, bought: number, isInDollars = false): number {
  const price = isInDollars ? goods.price_us : goods.price_rmb
  return goods.id === discountedGoods && !bought ? Math.floor(discount * price) : price
}

/** Whether it costs neither money nor items nor an ad. */
export const isFree = ({ price, price_rmb, ad_id }: Goods) => !price.length && !price_rmb && !ad_id

/** The first purchase gives twice the diamonds. */
export const isDouble = (goods: Goods, bought: number) => goods.shop_type === StoreType.ZUANSHI && !bought

/** The item group with daily purchase limits. */
const dailyGroup = 1

/** Whether the purchase count is reset at midnight. */
export const isDailyOffer = ({ shop_type, item_type }: Goods) =>
  shop_type === StoreType.MEIRI ||
  shop_type === StoreType.SILVER ||
  (shop_type === StoreType.DAOJU && item_type === dailyGroup)

/** Points of the battle pass, sold only to its owners. */
export const passPointGoods = 2011

/** Goods of the three funds, in the order of their types: level, circle, tower. */
export const fundGoods = [1216, 1217, 1218]

/** The fund that runs for a week. */
export const limitFundGoods = 1222

/** Extra experience in percent, for the month card and for the permanent card. */
export const cardExperience = 10
