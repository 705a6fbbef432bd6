import { GData } from '../core/GData'
import { isFree, type Row } from '../tables'
import { CommonFunction } from './CommonFunction'
import { itemsText } from './itemInfo'

export type Goods = Row<'Shop'>

/** How a gift pack is paid. */
export enum Offer {
  MONEY,
  AD,
  SOLD_OUT,
  FREE,
}

/** How a pack is paid next, and how many purchases are left; for ads, how many today. */
export function offerOf(goods: Goods): { offer: Offer; left: number; limit: number } {
  const { ad_id, limit } = goods
  if (!ad_id) {
    const left = GData.myStoreDataPool.getLeft(goods)
    return { offer: left ? Offer.MONEY : Offer.SOLD_OUT, left, limit }
  }
  const { daily_free, daily_limit } = GData.aaa.sADDataPool.getLine(ad_id)!
  const { free_num, ad_num } = GData.myAdsDataPool.curAdData.find(({ id }) => id === ad_id) ?? {
    free_num: 0,
    ad_num: 0,
  }
  const left = Math.max(0, daily_limit - ad_num)
  const offer = !left ? Offer.SOLD_OUT : free_num < daily_free ? Offer.FREE : Offer.AD
  return { offer, left, limit: daily_limit }
}

export const isSoldOut = (goods: Goods) => offerOf(goods).offer === Offer.SOLD_OUT

/**
 * Sorts a list of packs when it opens. It must keep this order while it is open: the player would pay for any pack that
 * moved under his finger.
 */
export const soldOutLast = (packs: readonly Goods[]) =>
  packs.toSorted((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)))

export const hasFreePack = (packs: readonly Goods[]) => packs.some(pack => isFree(pack) && !isSoldOut(pack))

/** The direct content of goods, without what they unlock: 680钻石、200星砂. */
export const atOnceText = (goods: number) => itemsText(GData.aaa.sShopDataPool.getLine(goods)!.goods)

/** The current price in money, as shown on a button. */
export function priceText(goods: Goods | number): string {
  const store = GData.myStoreDataPool
  const price = typeof goods === 'number' ? store.getPriceByShopID(goods) : store.getPriceByShopCfg(goods)
  return CommonFunction.fromatPayPrice(price)
}
