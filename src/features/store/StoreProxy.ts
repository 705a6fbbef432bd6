import { BaseProxy } from '../../net/BaseProxy'
import { GPlatform } from '../../platform/GPlatform'

export class StoreProxy extends BaseProxy {
  /** Goods for items, or for nothing. */
  static reqStoreBuy(id: number, num: number, ad = 0) {
    this.send('ReqStoreBuy', { id, num, ad })
  }

  /** Goods for money and vouchers, or for an ad; without goods, what the ad brings by itself. */
  static reqStorePay(id: number, ad = 0, ad_skip_by_item = 0, use_item = 0) {
    this.send('ReqStorePay', { id, ad, ad_skip_by_item, use_item, appid: GPlatform.appid })
  }
}
