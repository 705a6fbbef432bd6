/*
 * Shows the goods of one shop at a time, chosen by the page, and hands a tapped item to the shared
 * purchase dialog. Store and resource events redraw the list.
 */
import { TreasureStorePanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { StoreType } from '../../tables'

/**
 * Indexed by the page of `c1`, so the order must match the tabs.
 */
const pages = [StoreType.DETECTOR, StoreType.SILVER]

/** Sells detectors, and goods for silver. */
export class TreasureStorePanel extends PanelBase<TreasureStorePanelUI> {
  static view = TreasureStorePanelUI

  override addListeners() {
    const { btn_close, c1, ls_store } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onChange(c1, this.showPage)
    this.onItem(ls_store, ({ data }) => GFun.showShopBuy(data.goods))
    this.onEvent('EVENT_STORE_INFO', this.showGoods)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showGoods)
  }

  /** The hunt screen passes `tab`, and links from an item's sources pass `page`. */
  override beforeAdd(tab?: number | null, page = 0) {
    this.baseui.c1.page = tab ?? page
    this.showPage()
  }

  /**
   * Scrolls to the top only on opening or changing the page. Events call showGoods alone, which
   * does not reset the position.
   */
  private showPage() {
    this.showGoods()
    this.baseui.ls_store.scrollTo(0)
  }

  private showGoods() {
    const goods = GData.myStoreDataPool.getShopMapByShopType(pages[this.baseui.c1.page]!)
    this.baseui.ls_store.show(goods, (tile, row) => tile.setInfo(row))
  }
}
