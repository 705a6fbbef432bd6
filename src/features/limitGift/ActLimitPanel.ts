/*
 * Shows one limited pack at a time, with its contents, prices and remaining time. The pool holds
 * the packs and the index of the chosen tab, while the panel remembers the id of the displayed
 * pack, so that an update doesn't switch packs. Choosing a tab sets the index and clears the id;
 * refresh then finds the pack by index and stores its id. When no pack is left, refresh closes the
 * panel.
 */
import { ActLimitPanelUI } from '#gen/ui/ActivityDaily'
import { priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'

/** Sells packs that are available for an hour, with a tab for each. */
export class ActLimitPanel extends PanelBase<ActLimitPanelUI> {
  static view = ActLimitPanelUI
  /** Id of the displayed pack. A new pack only adds a tab, and doesn't replace it. */
  private gift = 0

  override addListeners() {
    const { btn_close, btn_buy, ls_tab } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, () => this.offer && GData.myStoreDataPool.reqStoreBuy(this.rowOf(this.offer).shop_id))
    this.onItem(ls_tab, ({ data: tab }) => {
      // The index must be set before open(), which forgets the id and so makes the index count.
      GData.myLimitGiftDataPool.curLimitPage = ls_tab.rows.indexOf(tab)
      this.open()
    })
    this.onEvent('EVENT_LIMITGIFT_UPDATE', this.refresh)
  }

  override checkNeedOpen() {
    return !!GData.myLimitGiftDataPool.curLimitGifts.length
  }

  override beforeAdd() {
    this.open()
    this.everySecond(this.showTime)
  }

  private open() {
    // 0 means that no pack is displayed yet, which also keeps refresh from treating the next one
    // as a surprise.
    this.gift = 0
    this.refresh()
  }

  private get offer() {
    const { curLimitGifts, curLimitPage } = GData.myLimitGiftDataPool
    // If pack 5 is displayed and pack 8 arrives, the pool's index moves to 8, but the id still
    // finds 5. Once 5 has left the pool, the index decides.
    return curLimitGifts.find(({ gift_id }) => gift_id === this.gift) ?? curLimitGifts[curLimitPage]
  }

  private rowOf({ gift_id }: { gift_id: number }) {
    return GData.aaa.sActTimelyGiftDataPool.getLine(gift_id)!
  }

  private refresh() {
    const { offer } = this
    if (!offer) return this.removeSelf()
    // True only if the displayed pack has left the pool and another takes its place, as a tab
    // change resets the id to 0.
    if (this.gift && this.gift !== offer.gift_id) GView.surprise(this.gui)
    this.gift = offer.gift_id
    const { curLimitGifts } = GData.myLimitGiftDataPool
    const { ls_tab, ls_reward, img_icon, lbl_name, lbl_price, lbl_discount, btn_buy } = this.baseui
    const { name, pic, price, price_us, show_discount, shop_id } = this.rowOf(offer)
    const goods = GData.aaa.sShopDataPool.getLine(shop_id)!
    ls_tab.visible = curLimitGifts.length > 1
    ls_tab.show(curLimitGifts, (tab, gift) => tab.setInfo(this.rowOf(gift).name, gift === offer))
    ls_tab.scrollTo(curLimitGifts.indexOf(offer))
    ls_reward.show(goods.goods, (icon, item) => icon.setInfo(item))
    img_icon.url = `ui://ActivityDaily/${pic}`
    lbl_name.text = name
    // This label takes the prices of the pack's own row, while the button shows those of the shop
    // goods.
    lbl_price.text = priceText({ ...goods, price_rmb: price, price_us })
    lbl_discount.setVar('value', show_discount).flushVars()
    btn_buy.title = priceText(goods)
    this.showTime()
  }

  private showTime() {
    const left = this.offer ? GServer.getCountDown(this.offer.deadline) : 0
    if (left > 0) this.baseui.lbl_time.text = TimeTool.formatTime6(left)
  }
}
