/*
 * Shows how many vouchers the purchase would use and what remains to be paid in money, then passes
 * the player's choice to the store. Opening the panel fixes the goods and the voucher count, which
 * the payment methods use later. Both ways of paying end in the same step, which stores the
 * preference and closes the panel.
 */
import { DJJCostPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { ComfirmType } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { configItem, configNumber } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { ResInfoShowMode } from '../icons/ResInfoCost'

/** Asks whether to pay goods with money or with vouchers. */
export class DJJCostPanel extends PanelBase<DJJCostPanelUI> {
  static view = DJJCostPanelUI
  private goods = 0
  /** Number of vouchers that the player sees. */
  private used = 0

  override initView() {
    const { nd_item, nd_cost } = this.baseui
    for (const amount of [nd_item, nd_cost]) amount.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    // Closing pays nothing and stores no preference; the cancel button, in contrast, pays with
    // money.
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_cancel, this.payWithMoney)
    this.onTap(this.baseui.btn_confirm, this.payWithVouchers)
  }

  /** Key of a `Shop` row. */
  override beforeAdd(goods: number) {
    this.goods = goods
    const store = GData.myStoreDataPool
    const used = store.vouchersFor(goods)
    this.used = used
    // With a price of 600 and 200 usable vouchers, 400 is missing, which selects page 1; dividing
    // by paidPoint turns it into a price.
    const missing = store.getPriceByShopID(goods) - used
    const { c1, btn_check, lbl_desc1, lbl_desc2, lbl_desc3, nd_item, nd_cost } = this.baseui
    const voucher = configItem('voucher')
    btn_check.selected = false
    c1.page = missing > 0 ? 1 : 0
    lbl_desc1.setVar('value1', used).flushVars()
    lbl_desc2.text = GData.aaa.sShopDataPool.getLine(goods)!.name
    lbl_desc3.setVar('value1', CommonFunction.fromatPayPrice(missing / configNumber('paidPoint'))).flushVars()
    nd_item.setInfoItem({ ...voucher, count: store.vouchers })
    nd_cost.setInfoItem({ ...voucher, count: used })
  }

  private payWithVouchers() {
    // Passes on the count shown at opening, so the store learns which amount the player agreed to.
    this.finish(false, GData.myStoreDataPool.payWithVouchers(this.goods, this.used))
  }

  private payWithMoney() {
    this.finish(true, GData.myStoreDataPool.payWithMoney(this.goods))
  }

  /** With the tick "don't ask again", remembers the chosen way to pay. */
  private finish(keepsVouchers: boolean, wish: { isTaken: boolean }) {
    // A request that was not taken leaves the stored preference as it was.
    if (wish.isTaken) {
      GData.mySettingInfoPool.confirmList[ComfirmType.DJJ] = this.baseui.btn_check.selected
      GData.myStoreDataPool.keepsVouchers = keepsVouchers
    }
    this.closeAfter(wish)
  }
}
