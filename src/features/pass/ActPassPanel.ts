/*
 * Runs the window of the battle pass, whose tabs are pages of c1. Opening fixes the order of the
 * gift packs, sets the tab and calls openTab, which refreshes and then scrolls. refresh fills the
 * list of the open tab, then the buy button, which sells the pass first and points afterwards.
 * Purchases and claims leave as requests, and events bring the window up to date when the data
 * changes.
 */
import { ActPassPanelUI } from '#gen/ui/ActivityPass'
import { markPrice, smallPicture } from '../../common/icons/pictures'
import { noticeText } from '../../common/notice'
import { atOnceText, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices, passPointGoods } from '../../tables'
import type { ActPassItemComp } from './ActPassItemComp'
import { LevelState, type MyActivityPassDataPool } from './MyActivityPassDataPool'
import { PassProxy } from './PassProxy'

/**
 * The values are the page numbers of c1, so their order has to match the template.
 */
enum Tab {
  LEVELS,
  TASKS,
  GIFTS,
}

/** The battle pass: its levels, the tasks that bring points, and a gift pack per level. */
export class ActPassPanel extends PanelBase<ActPassPanelUI> {
  static view = ActPassPanelUI
  private packs: MyActivityPassDataPool['packs'] = []

  override initView() {
    GRedPoint.show(RedPoint.MODULE_ACTPASS, this.baseui.btn_pass.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTPASS_TASK, this.baseui.btn_task.img_red)
  }

  override addListeners() {
    const { btn_close, btn_buy, c1, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, this.buy)
    this.onItem(ls_item, this.takeReward)
    this.onChange(c1, this.openTab)
    // New pass data also scrolls the list, through openTab. The events below refresh it where it
    // stands.
    this.onEvent('EVENT_ACTIVITYPASS_REFRESH', this.openTab)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
    this.onEvent('EVENT_TASK_UPDATE', this.refresh)
    this.onEvent('EVENT_STORE_INFO', this.refresh)
    this.onEvent('EVENT_ACT_AD', this.refresh)
    this.onEvent('EVENT_ACTIVITYPASS_BUY', () => GFun.showMessageNotice(notices.bought))
    // Store purchases other than the points get no notice here. The pass has its own event above.
    this.onEvent('EVENT_STORE_BUY', () => {
      if (GData.myStoreDataPool.lastStoreID === passPointGoods) GFun.showMessageNotice(notices.bought)
    })
  }

  override checkNeedOpen() {
    return this.pass.isOpen
  }

  override beforeAdd(_: unknown, page = Tab.LEVELS) {
    // The order is taken once per opening and reused by refresh, so a pack that sells out
    // meanwhile keeps its row until the window is opened again.
    this.packs = this.pass.packs
    this.baseui.c1.page = page
    this.openTab()
    this.everySecond(this.showTime)
  }

  private get pass() {
    return GData.myActivityPassDataPool
  }

  private showTime() {
    // Stays at zero when the deadline has passed, instead of formatting a negative time.
    this.baseui.lbl_time.text = TimeTool.formatTime4(Math.max(0, GServer.getCountDown(this.pass.deadline)))
  }

  /** Scrolls to the first row, or in the list of levels to the current one. */
  private openTab() {
    // The list needs its current rows before it can scroll to one of them.
    this.refresh()
    const { c1, ls_item, ls_task, ls_gift } = this.baseui
    if (c1.page === Tab.LEVELS) ls_item.scrollTo(this.pass.currentIndex)
    if (c1.page === Tab.TASKS) ls_task.scrollTo(0)
    if (c1.page === Tab.GIFTS) ls_gift.scrollTo(0)
  }

  private refresh() {
    const { pass } = this
    const { c1, c2, ls_item, ls_task, ls_gift, lbl_level } = this.baseui
    // In a new season, the button that sold levels sells the pass. A tap meant for levels must not buy it.
    if (this.layer && c2.page && !pass.isBought) GView.surprise(this.baseui)
    // Set after the test above, which compares the page of the previous refresh with the new
    // state.
    c2.page = pass.isBought ? 1 : 0
    lbl_level.setVar('value', pass.levelAt(pass.score)).flushVars()
    if (c1.page === Tab.LEVELS) ls_item.show(pass.levels, (row, level) => row.setInfo(level))
    if (c1.page === Tab.TASKS) ls_task.show(pass.tasks, (row, task) => row.setInfo(task))
    if (c1.page === Tab.GIFTS) ls_gift.show(this.packs, (row, { level, pack }) => row.setInfo(level, pack))
    this.showPrice()
    GRedPoint.check(RedPoint.MODULE_ACTPASS_ENTRY)
  }

  // --- buying the pass, and after that points

  private get pointPrice() {
    // Takes the first price of the shop row as the whole cost. The price display, the check for
    // enough goods and the hint on where to get them share it.
    return GData.aaa.sShopDataPool.getLine(passPointGoods)!.price[0]!
  }

  private showPrice() {
    const { btn_buy, lbl_now, img_cost, lbl_price } = this.baseui
    const { isBought, isHighest, season } = this.pass
    btn_buy.title = isBought ? noticeText(notices.buyLevels) : priceText(season?.order_shop ?? 0)
    // Without the pass the button stays active even at the highest level, as the pass can still be
    // bought.
    btn_buy.grayed = isBought && isHighest
    if (season) lbl_now.setVar('value', atOnceText(season.order_shop)).flushVars()
    img_cost.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(this.pointPrice))
    lbl_price.text = this.pointPrice.count
    markPrice(lbl_price, this.pointPrice)
  }

  private buy() {
    const { isBought, isHighest, season, score } = this.pass
    if (!season) return
    // The order of the cases matters: a player without the pass buys that first, and only owners
    // get on to points.
    if (!isBought) GData.myStoreDataPool.reqStoreBuy(season.order_shop)
    else if (isHighest) return
    else if (!GData.myBagInfoPool.checkItemEnough(this.pointPrice)) GFun.showGetWay(this.pointPrice)
    else {
      const [points] = GData.aaa.sShopDataPool.getLine(passPointGoods)!.goods
      // The question names the level after the purchase. With levels at 0, 300 and 600 points, a
      // score of 250 and 100 points for sale, levelAt(350) gives 2.
      const value = this.pass.levelAt(score + points!.count)
      const text = noticeText(notices.passLevelsQuestion, { value })
      GFun.ask(text, () => GData.myStoreDataPool.reqStoreBuy(passPointGoods), ComfirmType.ACTPASSLVUP)
    }
  }

  private takeReward({ data: { level } }: UIEvent<ActPassItemComp>) {
    // Taps on levels that are out of reach or already emptied send nothing.
    if (this.pass.stateOf(level) === LevelState.CLAIMABLE) PassProxy.reqWarToken(level.slot)
  }
}
