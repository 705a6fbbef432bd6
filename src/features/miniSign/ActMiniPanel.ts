/*
 * Draws the sign-in days from the pool and sends the player's claims and purchases; the panel
 * itself keeps no sign-in state. A tap changes nothing on screen at first: the answer is stored in
 * the pool, and the check-in event then calls `refresh`. A timer rewrites the countdown every
 * second and removes the panel once no time is left.
 */
import { ActMiniPanelUI } from '#gen/ui/ActivityPass'
import { atOnceText, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { miniSignGoods, notices } from '../../tables'
import { MiniSignProxy } from './MiniSignProxy'
import { DayStatus, isClaimable } from './MyMiniSignDataPool'

/** The seven-day sign-in. A tap on a day claims all its gifts. */
export class ActMiniPanel extends PanelBase<ActMiniPanelUI> {
  static view = ActMiniPanelUI

  override addListeners() {
    const { btn_close, btn_buy, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    // The `||` lets the purchase through only while `paid` is falsy.
    this.onTap(btn_buy, () => this.pool.miniData?.paid || GData.myStoreDataPool.reqStoreBuy(miniSignGoods))
    this.onItem(ls_item, ({ data: row }) => {
      if (isClaimable(row.status)) MiniSignProxy.reqMiniCheckIn(row.day)
    })
    this.onEvent('EVENT_ACTIVITYPASS_MINICHECKIN', this.refresh)
  }

  override checkNeedOpen() {
    return this.pool.isActMiniOpen
  }

  override beforeAdd() {
    this.baseui.btn_buy.title = priceText(miniSignGoods)
    this.baseui.lbl_now.setVar('value', atOnceText(miniSignGoods)).flushVars()
    this.refresh()
    this.everySecond(this.showTime)
  }

  private get pool() {
    return GData.myMiniSignDataPool
  }

  private refresh() {
    const { c1, lbl_count, ls_item } = this.baseui
    const days = this.pool.getMiniStatus()
    const isPaid = !!this.pool.miniData?.paid
    c1.page = isPaid ? 1 : 0
    lbl_count.setVar('value', this.pool.getCurCheckIn()).flushVars()
    // Both lists come from the same reward rows in the same order, so `index` pairs each reward
    // with its state.
    ls_item.show(this.pool.getMiniRewardCfg(), (row, reward, index) =>
      row.setInfo(reward, days[index]!, isPaid),
    )
    // Scrolls to the first claimable day, or else to the latest day reached. If days 1 to 3 are
    // taken and the rest are to come, `next` is -1 and `last` is 2, so the third row is shown. The
    // maximum with 0 covers a list where both searches fail.
    const next = days.findIndex(isClaimable)
    const last = days.findLastIndex(status => status !== DayStatus.TO_COME)
    ls_item.scrollTo(Math.max(0, next < 0 ? last : next), true)
  }

  private showTime() {
    if (this.pool.isActMiniOpen) this.baseui.lbl_timer.text = TimeTool.formatTime2(this.pool.left)
    else {
      GFun.showMessageNotice(notices.eventEnded)
      this.removeSelf()
    }
  }
}
