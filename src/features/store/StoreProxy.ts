import { BaseProxy } from '../../net/BaseProxy'
import { GPlatform } from '../../platform/GPlatform'

/** The next purchase waits for the answer to the last one: nobody pays twice because a line is slow. */
export class StoreProxy extends BaseProxy {
  /** Goods for items, or for nothing. */
  static reqStoreBuy(id: number, num: number, ad = 0) {
    this.ask('ReqStoreBuy', 'RespStoreBuy', { id, num, ad })
  }

  /** Goods for money and vouchers, or for an ad; without goods, what the ad brings by itself. */
  static reqStorePay(id: number, ad = 0, ad_skip_by_item = 0, use_item = 0) {
    const order = { id, ad, ad_skip_by_item, use_item, appid: GPlatform.appid }
    // A publisher takes the money between the two answers, in a window of his own.
    if (id) this.ask('ReqStorePay', ['RespStorePay', 'RespStoreBuy'], order)
    else this.send('ReqStorePay', order)
  }
}
