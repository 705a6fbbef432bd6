/*
 * Lists the orders, the items that pay for a reset and a countdown, and can reset all orders
 * together. Opening draws these parts and starts a one-second timer that redraws only the
 * countdown, while two events redraw the orders and the items. `onRemoved` has to drop the timer
 * by the name it was added with, or it would keep ticking after the panel closes.
 */
import { TreasureDayTaskDetailPanelUI } from '#gen/ui/Treasure'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { configItem, ResType } from '../../tables'
import { isBegun } from './orderPages'
import { TreasureProxy } from './TreasureProxy'

const timer = 'TREASURE_DAYTASKDETAIL'
/**
 * Sent in place of a slot to reset all orders. Slots are list indexes from 0 up, so -1 can't clash
 * with one.
 */
const all = -1

/** The orders with their rewards. */
export class TreasureDayTaskDetailPanel extends PanelBase<TreasureDayTaskDetailPanelUI> {
  static view = TreasureDayTaskDetailPanelUI

  override initView() {
    this.baseui.nd_res1.setShowMode(ResInfoShowMode.SHOW_NUM)
    this.baseui.nd_res2.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_refresh, this.resetAll)
    this.onEvent('EVENT_TREASUREORDER_REFRESH', this.showOrders)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showTickets)
  }

  override beforeAdd() {
    this.showOrders()
    this.showTickets()
    this.showTime()
    GTime.addTimerEvent(timer, 1000, this, this.showTime)
  }

  override onRemoved() {
    GTime.removeTimerEvent(timer)
  }

  private showOrders() {
    // The index becomes the slot that a row sends in its requests, so sorting or filtering the
    // list here would make rows act on the wrong order.
    this.baseui.ls_task.show(GData.myTreasureDataPool.DayTaskList, (row, order, slot) =>
      row.setInfo(slot, order),
    )
  }

  private showTickets() {
    const { nd_cost, nd_res1, nd_res2 } = this.baseui
    const user = GData.myUserInfoPool
    nd_cost.setInfoItem(configItem('ordersRefresh'))
    nd_res1.setInfo(user.getRes(ResType.TREASURETASKREFRESH))
    nd_res2.setInfo(user.getRes(ResType.TREASURETASKSREFRESH))
  }

  private showTime() {
    // Worked out anew from the server's time on each tick, so late or skipped ticks add no error.
    const left = TimeTool.getLastDayStartCount(GServer.realSystemTime)
    this.baseui.lbl_time.setVar('time', TimeTool.formatTime3(left)).flushVars()
  }

  private resetAll() {
    const cost = configItem('ordersRefresh')
    const orders = GData.myTreasureDataPool.DayTaskList
    const reset = () => void GView.restUntil(TreasureProxy.reqTreasureOrderReset(all), this.baseui.ls_task)
    // The cost comes first, as there is no point in asking a player who can't pay. If all orders
    // are rewarded, nothing is lost and no question appears; an empty list passes as well. With
    // two of three rewarded, it asks. The question has its own confirm type only while no order is
    // begun; otherwise the type is `NONE`.
    if (!GData.myBagInfoPool.checkItemEnough(cost)) GFun.showGetWay(cost)
    else if (orders.every(({ msg }) => msg?.rewarded)) reset()
    else
      GFun.ask(
        '当期仍有订单未完成，是否确定重置',
        reset,
        orders.some(isBegun) ? ComfirmType.NONE : ComfirmType.TREASUREORDERREFRESH,
      )
  }
}
