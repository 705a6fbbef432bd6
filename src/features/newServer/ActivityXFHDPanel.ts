/*
 * Runs the window of the first-week events, whose pages are chosen by the controller c1. Opening
 * sets the page, fills the sign-in part and lets refresh fill the page that is showing. After
 * that, page changes and events update the part they concern. A check every second shows the time
 * left, and closes the window with a notice once none is left.
 */
import { ActivityXFHDPanelUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices } from '../../tables'

/** The events of a hero's first seven days: sign-in, packs, targets and tasks. */
export class ActivityXFHDPanel extends PanelBase<ActivityXFHDPanelUI> {
  static view = ActivityXFHDPanelUI

  override initView() {
    const { btn_qiri, btn_tehui, btn_mubiao, btn_xianshi } = this.baseui
    GRedPoint.show(RedPoint.MODULE_NEWACT_SEVENLOGIN, btn_qiri.img_red)
    GRedPoint.show(RedPoint.MODULE_NEWACT_DISCOUNTGIFT, btn_tehui.img_red)
    GRedPoint.show(RedPoint.MODULE_NEWACT_TARGET, btn_mubiao.img_red)
    GRedPoint.show(RedPoint.MODULE_NEWACT_LIMIT, btn_xianshi.img_red)
  }

  override addListeners() {
    const { btn_close, c1, nd_tehui, nd_qiri } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onChange(c1, () => {
      // A change of the main page puts the packs back on their first sub-page, before refresh
      // fills what is showing.
      nd_tehui.c1.page = 0
      this.refresh()
    })
    this.onChange(nd_tehui.c1, () => nd_tehui.show())
    this.onEvent('EVENT_ACT_RECEIVE_QIRI', () => nd_qiri.setInfo())
    this.onEvent('EVENT_STORE_INFO', () => nd_tehui.refresh())
    this.onEvent('EVENT_TASK_UPDATE', this.refresh)
  }

  /** Items link to this window even after the week, so it has to tell the player that the event is over. */
  override checkNeedOpen() {
    const isOpen = !!GData.myActivityDataPool.getActChekIn
    if (!isOpen) GFun.showMessageNotice(notices.newServerOver)
    return isOpen
  }

  override beforeAdd(_: unknown, page = 0) {
    // Has to come before refresh, which reads the page to decide what to fill.
    this.baseui.c1.page = page
    this.baseui.nd_qiri.setInfo()
    this.refresh()
    this.everySecond(this.showTime)
    GRedPoint.check(RedPoint.MODULE_NEWACT)
  }

  private refresh() {
    const { c1, nd_tehui, nd_mubiao, nd_xianshi } = this.baseui
    // Page 0, the sign-in, has no branch here: beforeAdd fills it, and EVENT_ACT_RECEIVE_QIRI
    // fills it again.
    if (c1.page === 1) nd_tehui.refresh()
    if (c1.page === 2) nd_mubiao.setInfo()
    if (c1.page === 3) nd_xianshi.setInfo()
  }

  private showTime() {
    const left = GData.myActivityDataPool.getTimeCountDwon()
    if (left > 0) this.baseui.lbl_countdown.setVar('value', TimeTool.formatTime6(left)).flushVars()
    else {
      GFun.showMessageNotice(notices.newServerOver)
      this.removeSelf()
    }
  }
}
