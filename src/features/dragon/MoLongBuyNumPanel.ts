/*
 * Draws the current offer on opening and again with each `EVENT_MOLONG_INFO`, so the price and the
 * counts follow the server's data. Both ways to get a challenge pass their request to
 * `closeAfter`.
 */
import { MoLongBuyNumPanelUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { AdType, counted, notices, ResType } from '../../tables'
import { MoLongProxy } from './MoLongProxy'
import { challengeOffer } from './offers'

/** Sells one more challenge, for diamonds or for an ad. */
export class MoLongBuyNumPanel extends PanelBase<MoLongBuyNumPanelUI> {
  static view = MoLongBuyNumPanelUI

  override addListeners() {
    const { btn_close, btn_buy, btn_free } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, this.buy)
    this.onTap(btn_free, () =>
      this.closeAfter(GData.myStoreDataPool.reqStoreBuy(0, 1, AdType.XIELONG_NUM_AD)),
    )
    this.onEvent('EVENT_MOLONG_INFO', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    const { price, left, max, ads } = challengeOffer()
    const { c1, c2, lbl_count, lbl_ad_num, nd_cost } = this.baseui
    // Page 0 stands for ads being left, page 1 for none.
    c1.page = ads > 0 ? 0 : 1
    // Without a price the page changes to 1, and the cost below is filled with 0 only to have a
    // number.
    c2.page = price === undefined ? 1 : 0
    lbl_count.setVar('value', left).setVar('max', max).flushVars()
    lbl_ad_num.setVar('value', ads).flushVars()
    nd_cost.setInfoItem(counted(ResType.DIAMOND, price ?? 0))
  }

  private buy() {
    // Reads the offer anew, so that the diamonds are checked against the price at the time of the
    // tap.
    const { price } = challengeOffer()
    if (price === undefined || !GData.myBagInfoPool.checkItemEnough(counted(ResType.DIAMOND, price)))
      return GFun.showMessageNotice(notices.itemsShort)
    this.closeAfter(MoLongProxy.reqLegionBossBuyNum(0))
  }
}
