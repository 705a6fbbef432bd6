/*
 * Draws the pack that the data pool currently offers and sends the request to buy it. The panel
 * keeps no copy of the pack, because `goods` reads the pool anew each time. An
 * `EVENT_ON_ACT_UPDATE` therefore makes `refresh` draw the next pack, or close the panel when none
 * is left.
 */
import { ActNewGiftPanelUI } from '#gen/ui/ActivityDaily'
import { openItemTip } from '../../common/icons/itemTip'
import { priceText } from '../../common/offers'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { Showpiece } from './Showpiece'

/** Index of the pack that is shown in underwater light. */
const seaPack = 3

/** Sells the next pack for new players, and shows its main item. */
export class ActNewGiftPanel extends PanelBase<ActNewGiftPanelUI> {
  static view = ActNewGiftPanelUI
  private showpiece!: Showpiece
  private light?: AnimationNode

  override initView() {
    this.showpiece = new Showpiece(this.baseui.nd_figure, this.baseui.img_item)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_buy, () => GData.myStoreDataPool.reqStoreBuy(this.goods!.id))
    this.onTap(this.baseui.nd_click, () => openItemTip(GData.myNewGiftDataPool.newGiftSpecialGift!))
    this.onEvent('EVENT_ON_ACT_UPDATE', this.refresh)
  }

  override checkNeedOpen() {
    return !!this.goods
  }

  override beforeAdd() {
    this.refresh()
  }

  override onRemoved() {
    this.light?.release()
    this.light = undefined
  }

  private get goods() {
    return GData.myNewGiftDataPool.newGiftShopData
  }

  private refresh() {
    const { goods } = this
    if (!goods) return this.removeSelf()
    const { newGiftIndex = 0, newGiftItemData, newGiftSpecialGift } = GData.myNewGiftDataPool
    const { c1, nd_anim, nd_item1, nd_item2, lbl_name, lbl_pack, lbl_next, btn_buy } = this.baseui
    c1.page = newGiftIndex
    nd_item1.setInfo(newGiftItemData[0] ?? null)
    nd_item2.setInfo(newGiftItemData[1] ?? null)
    lbl_pack.text = goods.name
    lbl_next.visible = !!GData.aaa.sActPlayerBenefitsDataPool.getLine(newGiftIndex + 2)
    btn_buy.title = priceText(goods)
    lbl_name.text = newGiftSpecialGift?.name ?? ''
    if (newGiftSpecialGift) this.showpiece.show(newGiftSpecialGift)
    // Each refresh starts a new animation, so the previous one has to go first, or they would pile
    // up in `nd_anim`.
    this.light?.release()
    const isSea = newGiftIndex === seaPack
    this.light = GAnim.playSpineAnimLoop(isSea ? 'haidenvershimo' : 'fangsheguang', nd_anim)
    if (isSea) this.light.setScale(0.6, 0.6)
  }
}
