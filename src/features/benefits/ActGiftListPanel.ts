/*
 * Shows a menu whose buttons open other panels, plus a page for the rewards of days with a
 * payment. The buttons go through enter, which puts the unlock check before the opening. refresh
 * takes the state of the payment page and the fund button from the pools, and runs at each opening
 * and whenever one of the two unlock events arrives. A task update redraws only the task part.
 */
import { ActGiftListPanelUI } from '#gen/ui/ActivityDaily'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import type { PanelName } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType as Gate } from '../../tables'

/** The menu of all gifts that are always available: those of this feature, the funds and the cards. */
export class ActGiftListPanel extends PanelBase<ActGiftListPanelUI> {
  static view = ActGiftListPanelUI

  override initView() {
    const { img_red_fund, img_red_gift, img_red_card1, img_red_card2, tab_days } = this.baseui
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_FUND, img_red_fund)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_DAILY, img_red_gift)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_CARD1, img_red_card1)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_CARD2, img_red_card2)
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_RECHARGE, tab_days.img_red)
  }

  override addListeners() {
    const { btn_close, btn_daily, btn_fund, btn_card1, btn_card2, nd_task } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_daily, () => enter(Gate.ACT_DAILY_GIFT, 'ActDailyPanel'))
    this.onTap(btn_fund, () => enter(Gate.ACT_FUND, 'ActFundPanel'))
    this.onTap(btn_card1, () => enter(Gate.ACT_CARD, 'ActCardPanel'))
    // Page 1 is the permanent card in ActCardPanel. The button above passes no page and so lands
    // on 0, the month card.
    this.onTap(btn_card2, () => enter(Gate.ACT_CARD, 'ActCardPanel', 1))
    this.onEvent('EVENT_DAYS_RECHARGE_UPDATE', this.refresh)
    this.onEvent('EVENT_FUNCTION_OPEN', this.refresh)
    this.onEvent('EVENT_TASK_UPDATE', () => nd_task.refresh())
  }

  override beforeAdd(_: unknown, page = 0) {
    // The page must be set before refresh, which may overrule it: a request for page 1 ends on
    // page 0 while the payment rewards are closed.
    this.baseui.c1.page = page
    this.refresh()
    GRedPoint.check(RedPoint.MODULE_ACTGIFT)
  }

  private refresh() {
    const isOpen = GData.myActDailyDataPool.isDaysRechargeOpen()
    this.baseui.c2.page = isOpen ? 1 : 0
    // If the rewards close while their page is showing, this takes the player back to the first
    // page.
    if (!isOpen) this.baseui.c1.page = 0
    // Only the funds can still be locked when this window opens.
    this.baseui.btn_fund.grayed = !GData.myUserInfoPool.getFunctionUnlock(Gate.ACT_FUND)
    this.baseui.nd_task.refresh()
  }
}

/**
 * The panel opens only from the callback, so the pool's unlock check decides whether the player
 * gets there.
 */
const enter = (gate: Gate, panel: PanelName, page = 0) =>
  GData.myUserInfoPool.checkFunctionUnlock(gate, () => GModule.openPanel('ActivityDaily', panel, { page }))
