import { DJJCostPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { ComfirmType } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { configItem, configNumber } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { ResInfoShowMode } from '../icons/ResInfoCost'

/** Goods cost money, and the player has vouchers: which shall it be? */
export class DJJCostPanel extends PanelBase<DJJCostPanelUI> {
  static view = DJJCostPanelUI
  private goods = 0

  override initView() {
    const { nd_item, nd_cost } = this.baseui
    for (const amount of [nd_item, nd_cost]) amount.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_cancel, this.payWithMoney)
    this.onTap(this.baseui.btn_confirm, this.payWithVouchers)
  }

  /** Key of a Shop row. */
  override beforeAdd(goods: number) {
    this.goods = goods
    const { name } = GData.aaa.sShopDataPool.getLine(goods)!
    const price = GData.myStoreDataPool.getPriceByShopID(goods)
    const owned = GData.myStoreDataPool.vouchers
    const { c1, btn_check, lbl_desc1, lbl_desc2, lbl_desc3, nd_item, nd_cost } = this.baseui
    const voucher = configItem('voucher')
    const title = GData.myBagInfoPool.getItemStaticInfo(voucher)!.name
    const missing = Number((price - owned).toFixed(2))
    btn_check.selected = false
    c1.page = missing > 0 ? 1 : 0
    lbl_desc1.setVar('value1', `${title}${price}`).flushVars()
    lbl_desc2.text = name
    lbl_desc3
      .setVar('value1', price)
      .setVar('value2', owned)
      .setVar('value3', missing)
      .setVar('value4', CommonFunction.fromatPayPrice(missing / configNumber('paidPoint')))
      .flushVars()
    nd_item.setInfoItem({ ...voucher, count: owned })
    nd_cost.setInfoItem({ ...voucher, count: Math.ceil(price) })
  }

  /** The tick counts for this answer only: nobody's vouchers are spent because he once kept them. */
  private payWithVouchers() {
    GData.mySettingInfoPool.confirmList[ComfirmType.DJJ] = this.baseui.btn_check.selected
    GData.myStoreDataPool.payWithVouchers(this.goods)
    this.removeSelf()
  }

  private payWithMoney() {
    GData.myStoreDataPool.payWithMoney(this.goods)
    this.removeSelf()
  }
}
