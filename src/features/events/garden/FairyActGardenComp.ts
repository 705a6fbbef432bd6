/*
 * Shows the store, the yield, the countdown and the walking fairies on one tab of the event's
 * window. The listeners belong to the window, so news and the clock can reach this tab before
 * setInfo and after leave. Numbers and time are then still updated, but the animation is not. All
 * figures are read afresh from the pools on each update, and the tab itself keeps only its
 * animation and whether it is shown.
 */
import { FairyActGardenCompUI } from '#gen/ui/FairyAct'
import { smallPicture } from '../../../common/icons/pictures'
import { noticeText } from '../../../common/notice'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { GModule } from '../../../core/GModule'
import { GServer } from '../../../core/GServer'
import type { PanelBase } from '../../../core/PanelBase'
import { StringTool } from '../../../core/StringTool'
import { TimeTool } from '../../../core/TimeTool'
import { notices, ResType } from '../../../tables'
import type { EventTab } from '../template/EventPanel'
import { FairyActProxy } from './FairyActProxy'
import { Question } from './FairyActTipsPanel'
import { FairyAnimHelper } from './FairyAnimHelper'

/** The garden with its wandering fairies, and what they have gathered. */
export class FairyActGardenComp extends FairyActGardenCompUI implements EventTab {
  private animHelper!: FairyAnimHelper
  /**
   * True between setInfo and leave. Garden data that arrives outside that span must not set
   * fairies walking on a hidden tab.
   */
  private isShown = false

  override onCreate() {
    this.animHelper = new FairyAnimHelper(this.nd_fairyanim)
  }

  addListeners(window: PanelBase) {
    window.onTap(this.btn_set, () => GModule.openPanel('FairyAct', 'FairyActConfigPanel'))
    window.onTap(this.btn_get, () => this.collect())
    window.onTap(this.btn_get_quick, () => this.gatherQuickly())
    window.onEvent('EVENT_FAIRYACT_RECEIVE_GARDENDATA', () => this.refresh())
    // A change of the player's resources affects only the numbers; the fairies and the countdown
    // depend on the garden data.
    window.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showNumbers())
    window.everySecond(() => this.showTime())
  }

  setInfo() {
    this.isShown = true
    const essence = GData.myBagInfoPool.getItemInfoById(ResType.GARDENPRIME)!
    for (const picture of [this.nd_icon1, this.nd_icon2, this.nd_icon3]) picture.url = smallPicture(essence)
    this.lbl_name.text = essence.name
    this.refresh()
  }

  leave() {
    this.isShown = false
    // This also makes the helper forget whom it showed. Otherwise the next refresh would find the
    // same fairies and not bring them back.
    this.animHelper.onRemoved()
  }

  private refresh() {
    this.showNumbers()
    this.showTime()
    if (this.isShown) this.animHelper.refresh()
  }

  private showNumbers() {
    const { gardenCfg, gardenData, quickLeft, hasFreeGather, hasFreeSeat, isFull } = GData.myFairyActDataPool
    this.lbl_effic.setVar('value', GData.myFairyActDataPool.getCurEffic()).flushVars()
    this.progress_count.max = gardenCfg.top_limit
    this.progress_count.value = gardenData.value
    const { count } = GData.myUserInfoPool.getRes(ResType.GARDENPRIME)
    this.lbl_num.text = StringTool.formatNumberThousand(count)
    this.c1.page = quickLeft ? 0 : 1
    // Greyed under the same two conditions for which gatherQuickly shows a notice instead of the
    // dialog, so keep them in step.
    this.btn_get_quick.grayed = !quickLeft || !gardenData.fairies_puton.length
    this.btn_get_quick.img_red.visible = hasFreeGather
    this.btn_set.img_red.visible = hasFreeSeat
    this.btn_get.img_red.visible = isFull
  }

  private showTime() {
    const { fairies_puton, next_balance } = GData.myFairyActDataPool.gardenData
    // The balance time can pass before new garden data arrives; the countdown then rests at zero
    // instead of turning negative.
    const left = Math.max(0, GServer.getCountDown(next_balance))
    this.lbl_timer_next.text = fairies_puton.length
      ? TimeTool.formatTime6(left)
      : noticeText(notices.nobodyGathers)
  }

  private collect() {
    if (GData.myFairyActDataPool.gardenData.value <= 0) GFun.showMessageNotice(notices.nothingToCollect)
    else FairyActProxy.reqGardenGather(0)
  }

  private gatherQuickly() {
    const { quickLeft, gardenData } = GData.myFairyActDataPool
    // A spent quota is named first, since sending fairies would not help a player who has no quick
    // gatherings left.
    if (!quickLeft) GFun.showMessageNotice(notices.usedUp)
    else if (!gardenData.fairies_puton.length) GFun.showMessageNotice(notices.sendFairiesFirst)
    else GModule.openPanel('FairyAct', 'FairyActTipsPanel', { param: Question.GATHER })
  }
}
