/*
 * Runs one purchase dialog for two kinds of goods. Each kind is an object with its price, its
 * texts and its request, so the panel itself only picks one on opening and never asks again which
 * it is. The price is read from the pool at each use, because it can change while the dialog is
 * open.
 */
import { WujinBuyPanelUI } from '#gen/ui/Wujin'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { WujinProxy } from './WujinProxy'

/** An item for sale, with its `Notice` rows: the description, and the refusal when the player can't pay. */
const place = {
  cost: () => GData.myWujinDataPool.getUnlockCost(),
  desc: 235,
  tooExpensive: 233,
  // `unlockedSlot` is the index of the last open place: with places 0 and 1 open, this asks for 2.
  buy: () => WujinProxy.reqEndlessUnlockSlot(GData.myWujinDataPool.unlockedSlot + 1),
} as const
const attempt = {
  cost: () => GData.myWujinDataPool.getReteryCost(),
  desc: 236,
  tooExpensive: 234,
  buy: () => WujinProxy.reqEndlessBuyRetry(),
} as const

/** Sells a place for trophies, or one more attempt. */
export class WujinBuyPanel extends PanelBase<WujinBuyPanelUI> {
  static view = WujinBuyPanelUI
  private goods: typeof place | typeof attempt = place

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_confin, this.confirm)
    this.onEvent('EVENT_WUJIN_INFO', this.showPrice)
    this.onEvent('EVENT_WUJIN_RECEIVE', this.showPrice)
  }

  /** `type` 0 sells a place, 1 an attempt. */
  override beforeAdd(type: number) {
    this.goods = type ? attempt : place
    this.showPrice()
  }

  private showPrice() {
    const cost = this.goods.cost()
    // Without a price there is nothing to show, and the labels keep their last text.
    if (!cost) return
    this.baseui.lbl_content
      .setVar('value', cost.count)
      .setVar('name', GData.myBagInfoPool.getItemStaticInfo(cost)?.name ?? '')
      .setVar('desc', noticeText(this.goods.desc))
      .flushVars()
    this.baseui.nd_cost.setInfoItem(cost)
  }

  private confirm() {
    const cost = this.goods.cost()
    if (cost && !GData.myBagInfoPool.checkItemEnough(cost))
      return GFun.showMessageNotice(this.goods.tooExpensive)
    // Without a price no request is sent, and `closeAfter` gets the empty cost instead of an
    // answer.
    this.closeAfter(cost && this.goods.buy())
  }
}
