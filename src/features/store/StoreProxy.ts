import { GData } from '../../core/GData'
import { findWish, wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'
import { GPlatform } from '../../platform/GPlatform'

/**
 * Identifies a purchase by goods and ad. The number and the means of payment are left out, so that the same goods can't
 * be bought twice at once.
 */
const contentsOf = (id: number, ad = 0) => `${id} ${ad}`

/** Each purchase waits for the answer to the last one, so that nobody pays twice on a slow connection. */
export class StoreProxy extends BaseProxy {
  /** Buys goods that cost items or nothing. */
  static reqStoreBuy(id: number, num: number, ad = 0) {
    return wishFor({
      request: 'ReqStoreBuy',
      contents: contentsOf(id, ad),
      answer: 'RespStoreBuy',
      isAnswer: answer => answer.id === id,
      isPurchase: !!GData.aaa.sShopDataPool.getLine(id)?.price.length,
      send: () => GNet.sendMsg('ReqStoreBuy', { id, num, ad }),
    })
  }

  /** Buys goods for money, vouchers or an ad. With `id` 0, claims the reward of the ad. */
  static reqStorePay(id: number, ad = 0, ad_skip_by_item = 0, use_item = 0) {
    const order = { id, ad, ad_skip_by_item, use_item, appid: GPlatform.appid }
    const wish = {
      request: 'ReqStorePay',
      contents: contentsOf(id, ad),
      isPurchase: !ad,
      send: () => GNet.sendMsg('ReqStorePay', order),
    } as const
    if (!id)
      return wishFor({ ...wish, answer: 'RespAd', isAnswer: ({ ads }) => ads.some(({ id }) => id === ad) })
    // `RespStorePay` opens the payment window of the publisher, and `RespStoreBuy` follows after the payment. The first
    // of them ends this request.
    return wishFor({
      ...wish,
      answer: ['RespStorePay', 'RespStoreBuy'],
      isAnswer: answer => answer.id === id,
    })
  }

  static isPaying(id: number) {
    return !!findWish('ReqStorePay', contentsOf(id))
  }
}
