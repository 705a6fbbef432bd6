/*
 * Shows one order with its progress and reward, and sends the requests to claim or reset it.
 * `setInfo` stores the slot, which both requests send and which `reset` uses to look the order up
 * in the pool.
 */
import { TreasureDayTaskDetailCompUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { configItem, notices } from '../../tables'
import type { DayTaskEntry } from './MyTreasureDataPool'
import { askedPicture, isBegun, pageOf } from './orderPages'
import { TreasureProxy } from './TreasureProxy'

export class TreasureDayTaskDetailComp extends TreasureDayTaskDetailCompUI {
  private slot = 0

  override onCreate() {
    this.btn_get.on('tap', () => TreasureProxy.reqTreasureOrderReward(this.slot))
    this.btn_active.on('tap', this.reset, this)
  }

  setInfo(slot: number, order: DayTaskEntry) {
    const { cfg, msg } = order
    this.slot = slot
    this.visible = !!cfg
    // A slot without a table row is hidden, and the lines below would fail on the missing data.
    if (!cfg || !msg) return
    this.lbl_name.text = cfg.name
    this.lbl_name.color = CommonFunction.getQualityColor(cfg.quality)
    this.lbl_team.text = cfg.desc
    this.img_task.url = askedPicture(cfg)
    this.lbl_team1.setVar('num', msg.count).setVar('max', cfg.param1).flushVars()
    this.nd_item.setInfo(cfg.reward[0]!)
    this.c1.page = pageOf(order)
  }

  private reset() {
    const cost = configItem('orderRefresh')
    const reset = () => void GView.restUntil(TreasureProxy.reqTreasureOrderReset(this.slot), this)
    // Read at tap time, so the question quotes the current count and not the one last drawn.
    const order = GData.myTreasureDataPool.DayTaskList[this.slot]!
    // The cost is checked first, so a player who can't pay sees how to get the item instead of a
    // question. Only an order that has been begun needs a confirmation; others are reset at once.
    if (!GData.myBagInfoPool.checkItemEnough(cost)) GFun.showGetWay(cost)
    else if (isBegun(order))
      GFun.ask(
        noticeText(notices.resetOrderQuestion, { value: order.cfg!.name, count: order.msg!.count }),
        reset,
      )
    else reset()
  }
}
