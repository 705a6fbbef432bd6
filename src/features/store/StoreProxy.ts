import { BaseProxy } from '../../net/BaseProxy'
import { GPlatform } from '../../platform/GPlatform'

/** Nobody pays twice because a line is slow: the next purchase waits for the answer to the last one. */
export class StoreProxy extends BaseProxy {
  /** Goods for items, or for nothing. */
  static reqStoreBuy(id: number, num: number, ad = 0) {
    return this.ask('ReqStoreBuy', 'RespStoreBuy', { id, num, ad }, answer => answer.id === id)
  }

  /** Goods for money and vouchers, or for an ad; without goods, what the ad brings by itself. */
  static reqStorePay(id: number, ad = 0, ad_skip_by_item = 0, use_item = 0) {
    const order = { id, ad, ad_skip_by_item, use_item, appid: GPlatform.appid }
    if (!id) return this.ask('ReqStorePay', 'RespAd', order, ({ ads }) => ads.some(({ id }) => id === ad))
    // A publisher takes the money between the two answers, in a window of his own.
    return this.ask('ReqStorePay', ['RespStorePay', 'RespStoreBuy'], order, answer => answer.id === id)
  }
}
