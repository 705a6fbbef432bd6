/*
 * Lists the goods of one shop type beside the gem bag and four currency counters. A change of the
 * player's resources redraws goods and counters, while a change of his gems refreshes only the
 * bag. A tap on a tile leads to the purchase and, if gem dust is short, also asks for a gift
 * offer.
 */
import { GemShopPanelUI } from '#gen/ui/Gem'
import type { IconItemStore } from '../../common/icons/IconItemStore'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { configNumber, notices, ResType, Shortage, StoreType } from '../../tables'
import { GemBagType } from './MyGemDataPool'

/** Currencies for gems. */
const currencies = [ResType.GEMDUST, ResType.GEMSHARD, ResType.GEMESSENCE, ResType.DIAMOND]

/** Sells bags with gems. */
export class GemShopPanel extends PanelBase<GemShopPanelUI> {
  static view = GemShopPanelUI

  private get counters() {
    // The order must match `currencies`, because `redraw` pairs the two by index.
    return [this.baseui.nd_res1, this.baseui.nd_res2, this.baseui.nd_res3, this.baseui.nd_res4]
  }

  override initView() {
    for (const counter of this.counters) counter.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_back, this.removeSelf)
    this.onItem(this.baseui.ls_goods, this.choose)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.redraw)
    this.onEvent('EVENT_GEM_INFO', () => this.baseui.nd_bag.refresh())
  }

  override beforeAdd() {
    this.baseui.nd_bag.setInfo(GemBagType.SHOP)
    this.redraw()
  }

  private redraw() {
    const goods = GData.myStoreDataPool.getShopMapByShopType(StoreType.BAOSHI)
    this.baseui.ls_goods.show(goods, (tile, row) => tile.setInfo(row))
    for (const [index, counter] of this.counters.entries())
      counter.setInfo(GData.myUserInfoPool.getRes(currencies[index]!))
  }

  private choose({ data: { goods } }: UIEvent<IconItemStore>) {
    // A full bag ends the tap here, before the purchase and the gift request.
    if (GData.myGemDataPool.isBagFull) return void GFun.showMessageNotice(notices.gemBagFull)
    GFun.showShopBuy(goods)
    const price = goods!.price[0]!
    // Only the first price entry counts, and only if it is in the configured currency: a shortage
    // of another one asks for no gift.
    const isInDust = price.itemid === configNumber('gemShopTakes', 1)
    if (isInDust && !GData.myBagInfoPool.checkItemEnough(price))
      GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.GEM_DUST)
  }
}
