/*
 * Shows the days of the fund with their rewards, and lets the player buy it and claim what is due.
 * Everything is drawn from the data pool, on opening and after each EVENT_LIMITFUND_UPDATE. Buying
 * and claiming only send requests, so the rows change once an answer has updated the pool.
 */
import { ActLimitFundPanelUI } from '#gen/ui/ActivityDaily'
import { atOnceText, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { UIEvent } from '../../engine/ui'
import { limitFundGoods, notices } from '../../tables'
import { type ActLimitFundItemComp, DayState } from './ActLimitFundItemComp'
import { LimitFundProxy } from './LimitFundProxy'

/** The player buys this fund once, and gets rewards for seven days, including those that have passed. */
export class ActLimitFundPanel extends PanelBase<ActLimitFundPanelUI> {
  static view = ActLimitFundPanelUI

  override addListeners() {
    const { btn_close, btn_buy, ls_reward } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, this.buy)
    this.onItem(ls_reward, this.takeReward)
    this.onEvent('EVENT_LIMITFUND_UPDATE', this.refresh)
  }

  override checkNeedOpen() {
    return this.pool.isLimitFundOpen() >= 0
  }

  override beforeAdd() {
    this.refresh()
    this.everySecond(this.showTime)
  }

  private get pool() {
    return GData.myLimitFundDataPool
  }

  private showTime() {
    // A closed fund yields -1, a time long past, so the clamp gives 0 and the label switches to
    // the closing text.
    const left = Math.max(0, GServer.getCountDown(this.pool.isLimitFundOpen()))
    this.baseui.lbl_timer.text = left ? TimeTool.formatTime5(left) : '已结束'
  }

  private refresh() {
    const { c1, btn_buy, lbl_now, ls_show, ls_reward } = this.baseui
    // The data can't be null when the panel opens, as checkNeedOpen requires an open fund and the
    // pool reports none without data.
    const { bought, dealed_day } = this.pool.limitFundData!
    c1.page = bought
    btn_buy.title = priceText(limitFundGoods)
    lbl_now.setVar('value', atOnceText(limitFundGoods)).flushVars()
    ls_show.show(this.pool.showAllReward(), (icon, item) => icon.setInfo(item))
    // Before the purchase no day counts as reached, so every row is AHEAD.
    const reached = bought ? this.pool.getLimitFundIndex() : 0
    ls_reward.show(this.pool.getLimitFundCfg(), (row, day, index) => {
      // With the fund bought, 4 days reached and dealed_day 2, rows 0 and 1 are TAKEN, 2 and 3
      // CLAIMABLE, and the rest AHEAD.
      const isTaken = !!bought && index < dealed_day
      row.setInfo(day, isTaken ? DayState.TAKEN : index < reached ? DayState.CLAIMABLE : DayState.AHEAD)
    })
    // Scrolls to the first unclaimed day, but not past the current one: with 4 days reached,
    // dealed_day 2 gives row 2, and dealed_day 4 gives row 3.
    ls_reward.scrollTo(Math.min(dealed_day, Math.max(0, reached - 1)))
  }

  private buy() {
    // The fund can end while the panel is open, so this is tested again at the tap.
    if (this.pool.isLimitFundOpen() >= 0) GData.myStoreDataPool.reqStoreBuy(limitFundGoods)
    else GFun.showMessageNotice(notices.eventEnded)
  }

  private takeReward({ data: { state } }: UIEvent<ActLimitFundItemComp>) {
    // One request claims all days that are due, so the tapped day isn't sent.
    if (state === DayState.CLAIMABLE) LimitFundProxy.reqTimeLimitFund()
  }
}
