import type { NoticeId } from '#gen/names'
import { StoreDetailPanelUI } from '#gen/ui/Store'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GLog } from '../../core/GLog'
import { PanelBase } from '../../core/PanelBase'
import { notices, StoreType } from '../../tables'
import type { Goods } from './MyStoreDataPool'

/** Goods. Some shops count their `stock` themselves, and have their own function to `sell`. */
type Offer = Goods & { stock?: number; sell?(count: number): { isTaken: boolean } }

/** Asks how many the player wants to buy, for goods of any shop. */
export class StoreDetailPanel extends PanelBase<StoreDetailPanelUI> {
  static view = StoreDetailPanelUI
  private goods!: Offer
  private count = 1

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_jiahao, () => this.add(1, notices.gemBagFull))
    this.onTap(ui.btn_jiashi, () => this.add(10, notices.stockReached))
    this.onTap(ui.btn_jianhao, () => this.choose(this.count - 1))
    this.onTap(ui.btn_jianshi, () => this.choose(this.count - 10))
    this.onTap(ui.btn_goumai, this.buy)
  }

  override beforeAdd(goods: Offer) {
    this.goods = goods
    this.baseui.itemcomp.setInfo(goods)
    this.choose(1)
  }

  /** Raises the number. For gems, the free room in their bag is the limit. */
  private add(more: number, notice: NoticeId) {
    const isGem = this.goods.shop_type === StoreType.BAOSHI
    const room = isGem ? GData.myGemDataPool.getBagLeftCount() : Number.POSITIVE_INFINITY
    if (this.count >= room) GFun.showMessageNotice(notice)
    else this.choose(Math.min(this.count + more, room))
  }

  /** Limits the number to what the player may buy and can pay. If that is 0, shows 1 and disables the button. */
  private choose(wanted: number) {
    const { c1, lbl_shuliang, lbl_rmb, costcomp, btn_goumai } = this.baseui
    const [cost] = this.goods.price
    c1.page = cost ? 0 : 1
    let count = cost ? Math.max(1, wanted) : 1
    if (cost) {
      const { stock } = this.goods
      const left = stock ?? GData.myStoreDataPool.getLeft(this.goods)
      if (left >= 0 && count > left) {
        count = left
        GFun.showMessageNotice(stock === undefined ? notices.purchaseLimit : notices.stockReached)
      }
      const owned = GData.myUserInfoPool.getRes(cost.itemid).count
      if (count * cost.count > owned) count = Math.floor(owned / cost.count)
    }
    const isPossible = count > 0
    this.count = Math.max(1, count)
    btn_goumai.grayed = !isPossible
    btn_goumai.touchable = isPossible
    if (cost) costcomp.setInfoItemShop(cost, this.count, !isPossible)
    const price = GData.myStoreDataPool.getPriceByShopCfg(this.goods)
    lbl_rmb.setVar('value', CommonFunction.fromatPayPrice(price)).flushVars()
    lbl_shuliang.setVar('value', this.count).flushVars()
  }

  private buy() {
    GLog.logD('购买物品')
    const { id, sell } = this.goods
    this.closeAfter(sell ? sell(this.count) : GData.myStoreDataPool.reqStoreBuy(id, this.count))
  }
}
