/*
 * Shows one page of goods at a time and turns a tap on them into a purchase, a dialog or a notice.
 * The controller c1 drives it: a change of page leads through openPage to refresh, and so,
 * directly, do store answers and changed resources. The daily, gold and diamond pages share one
 * list, while the items page is left to nd_daoju, whose countdown a timer redraws each second.
 */
import { StorePanelUI } from '#gen/ui/Store'
import type { IconItemStore } from '../../common/icons/IconItemStore'
import { isSoldOut } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate, type UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configGroups, discountedGoods, notices, StoreType } from '../../tables'
import type { Goods } from './MyStoreDataPool'

/**
 * The values are page indexes of c1, so their order must match the pages of the view.
 */
enum Page {
  DAILY,
  ITEMS,
  GOLD,
  DIAMONDS,
}

const midnightTimer = 'STORE_MEIRI_COUNT_DOWN'

/** The largest pack of diamonds appears once the player has bought the one before it. */
const [greatestHeap, heapBefore] = [109, 108]

/** The store, with four pages of goods. */
export class StorePanel extends PanelBase<StorePanelUI> {
  static view = StorePanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_STORE_DAILY, this.baseui.btn_meiri.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onItem(this.baseui.ls_ziyuanitem, this.buy)
    this.onChange(this.baseui.c1, this.openPage)
    this.onEvent('EVENT_STORE_INFO', this.refresh)
    this.onEvent('EVENT_STORE_BUY', this.refresh)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
  }

  override beforeAdd(_param: unknown, page = Page.DAILY) {
    // Going through -1 makes the next line a change of page even when the panel reopens on the
    // page it showed last. The panel is filled by the listener to that change, not from here.
    this.baseui.c1.page = -1
    this.baseui.c1.page = page
  }

  override onRemoved() {
    // GTime knows the timer by its name only, so closing the panel has to remove it explicitly.
    GTime.removeTimerEvent(midnightTimer)
  }

  private openPage() {
    const { c1, nd_daoju } = this.baseui
    // Must run before refresh, because setInfo shows the groups that open prepares. It is not part
    // of refresh, or sold-out goods would move down the list right after a purchase.
    if (c1.page === Page.ITEMS) nd_daoju.open()
    this.refresh()
  }

  private refresh() {
    const { c1, nd_daoju } = this.baseui
    // Every refresh removes the timer and only the items page adds it again, so repeated refreshes
    // don't pile up timers and the other pages run none.
    GTime.removeTimerEvent(midnightTimer)
    if (c1.page === Page.DAILY) this.show(StoreType.MEIRI)
    if (c1.page === Page.GOLD) this.show(StoreType.JINBI)
    if (c1.page === Page.DIAMONDS) this.show(StoreType.ZUANSHI)
    if (c1.page !== Page.ITEMS) return
    nd_daoju.setInfo()
    GTime.addTimerEvent(midnightTimer, 1000, nd_daoju, nd_daoju.showTime)
  }

  private show(type: StoreType) {
    const goods = GData.myStoreDataPool.getShopMapByShopType(type).filter(isOffered)
    this.baseui.ls_ziyuanitem.show(goods, (tile, each) => tile.setInfo(withOffer(each)))
  }

  /** Only gold can be bought in larger numbers, so the other goods need no dialog. */
  private buy({ data: { goods } }: UIEvent<IconItemStore>) {
    if (isSoldOut(goods!)) GFun.showMessageNotice(notices.soldOutToday)
    else if (this.baseui.c1.page === Page.GOLD) GFun.showShopBuy(goods)
    else GData.myStoreDataPool.reqStoreBuy(goods!.id)
  }
}

function isOffered({ id }: Goods): boolean {
  // The first group starts with a threshold and the second lists ids. With a threshold of 100, a
  // listed pack stays hidden at 99 paid and appears at 100. Without a config row, hidden is empty
  // and the threshold is never compared.
  const [[threshold] = [], hidden = []] = configGroups('hiddenDiamondGoods')
  if (hidden.includes(id) && (GData.myUserInfoPool.paidRmb ?? 0) < threshold!) return false
  // Pack 109 needs at least one recorded purchase of 108; other ids pass.
  return id !== greatestHeap || GData.myStoreDataPool.getShopItemNum(heapBefore) > 0
}

/** Adds the advantage of a first purchase to the name of the goods. */
function withOffer(goods: Goods): Goods {
  if (!GData.myStoreDataPool.checkFirstPurchase(goods.id)) return goods
  const offer = goods.id === discountedGoods ? '[今日7折] {name}' : '[首次双倍] {name}'
  // A copy, because a name changed in place could collect another prefix at each refresh.
  return { ...goods, name: fillTemplate(offer, { name: goods.name }) }
}
