import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLog } from '../../core/GLog'
import { GView } from '../../core/GView'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'
import { GPlatform } from '../../platform/GPlatform'
import { zelpoPay } from '../../platform/publisher'

export const storeHub: HubSlice = {
  RespStore(message) {
    GData.myStoreDataPool.onRespStore(message)
    GRedPoint.check(RedPoint.MODULE_STORE)
    GEvent.dispatch('EVENT_STORE_INFO', message)
  },

  RespStoreDouble(message) {
    GData.myStoreDataPool.onRespStoreDouble(message)
    GEvent.dispatch('EVENT_STORE_DOUBLE')
  },

  RespStoreBuy(message) {
    GData.myStoreDataPool.onRespStoreBuy(message)
    // The next offer may take the place of this one, on a slow line long after the tap.
    GView.noteNews()
    GEvent.dispatch('EVENT_STORE_BUY')
  },

  /** Opens the payment window of the publisher. The server sends the goods later. */
  RespStorePay({ id, pay_param, real_price }) {
    const goods = GData.aaa.sShopDataPool.getLine(id)
    if (!goods) GLog.logE(`支付异常没有在商店表中获取到id为${id}的商品`)
    else if (GPlatform.isPhone()) zelpoPay(goods.product_id, pay_param, id, real_price)
    else GLog.logE('不支持的平台进行支付操作')
  },
}
