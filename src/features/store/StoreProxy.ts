import { GData } from '../../core/GData'
import { findWish, wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'
import { GPlatform } from '../../platform/GPlatform'

/** The same goods are bought one after the other, however many there shall be and whatever they are paid with. */
const contentsOf = (id: number, ad = 0) => `${id} ${ad}`

/** Nobody pays twice because a line is slow: the next purchase waits for the answer to the last one. */
export class StoreProxy extends BaseProxy {
  /** Goods for items, or for nothing. */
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

  /** Goods for money and vouchers, or for an ad; without goods, what the ad brings by itself. */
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
    // A publisher takes the money between the two answers, in a window of his own.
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
