/*
 * Offers the pack that the territory pool names as the current one, next to a second price from
 * the config. Each gift update runs refresh again, which moves on to the next pack or closes the
 * panel when none is left. The purchase itself goes through the store's pool.
 */
import { LingDiGiftPanelUI } from '#gen/ui/LingDi'
import { CommonFunction } from '../../common/CommonFunction'
import { type Goods, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { configGroups } from '../../tables'

/** The current gift pack. */
export class LingDiGiftPanel extends PanelBase<LingDiGiftPanelUI> {
  static view = LingDiGiftPanelUI
  private pack?: Goods

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_buy, this.buy)
    this.onEvent('EVENT_LINGDI_GIFT_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    const pack = GData.myLingDiDataPool.getCurGiftCfg()
    if (!pack) return this.removeSelf()
    // Applies only when another pack replaces the shown one in an open panel. On opening there is
    // no earlier offer that the player could have been about to tap.
    if (this.layer && pack !== this.pack) GView.surprise(this.baseui)
    this.pack = pack
    const { lbl_name, ls_reward, btn_buy, lbl_price } = this.baseui
    const place = configGroups('territoryPacks')[0]!.indexOf(pack.id)
    // The two config lists run in parallel: the pack at index 2 takes the price at index 2. For an
    // unlisted pack indexOf gives -1, which finds no price, so its own price_rmb is used.
    const full = configGroups('territoryPackPrices')[0]![place] ?? pack.price_rmb
    lbl_name.text = pack.name
    ls_reward.show(pack.goods, (icon, item) => icon.setInfo(item))
    btn_buy.title = priceText(pack)
    lbl_price.setVar('value', CommonFunction.fromatPayPrice(full)).flushVars()
  }

  private buy() {
    const pack = GData.myLingDiDataPool.getCurGiftCfg()
    if (pack) this.closeAfter(GData.myStoreDataPool.reqStoreBuy(pack.id))
  }
}
