import { fillTemplate } from '../../../engine/ui/template'
import { notices } from '../../../tables'
import './event.css'
import type { NoticeId } from '#gen/names'
import { LotteryEffect } from '../../../common/effects/LotteryEffect'
import { GFun } from '../../../core/GFun'
import { GModule } from '../../../core/GModule'
import { GServer } from '../../../core/GServer'
import { PanelBase } from '../../../core/PanelBase'
import { TimeTool } from '../../../core/TimeTool'
import type { Button, Component, Controller, Label } from '../../../engine/ui'
import { settling } from '../../../hud/activity/activities'
import { GRedPoint } from '../../../hud/GRedPoint'
import type { EventProfile } from './EventProfile'

/** A tab of the window. */
export interface EventTab extends Component {
  /**
   * Adds listeners through the window: `window.onTap(…)`, `window.onEvent(…)`. They stay while it is open, whatever tab
   * is visible.
   */
  addListeners(window: PanelBase): void
  /** Fills the tab whenever it is opened. */
  setInfo(event: EventProfile): void
  /** Runs when another tab is opened or the window closes. */
  leave?(): void
}

/** Dialogs of other modules that the window opens. */
const sharedDialogs = ['ActDigTipsPanel', 'SpeedUpPanel']

type TabButton = Button & { img_red: Component }

/** Contents of each window's view. `nd_main` and `btn_main` are the tab that only this event has. */
interface Window extends Component {
  c1: Controller
  btn_close: Component
  btn_info: Component
  lbl_timer: Label
  nd_main: EventTab
  btn_main: TabButton
  nd_task: EventTab
  btn_task: TabButton
  nd_gift: EventTab
  btn_gift: TabButton
  nd_lottery: EventTab
  btn_lottery: TabButton
  nd_rank: EventTab
}

/**
 * The window of an event: its own tab, tasks, packs, the wheel and the ranking. To add an event, copy `mine`:
 * - its folder, with its `EventProfile`, hub (`messagesOf`), red points (`redPointsOf`) and pool (`EventPool`);
 * - its view in `assets/ui/`, with `btn_main` and the first tab, an `EventTab`: `<use name="nd_main" of="…">`;
 * - its rules on the server, `event.feature({ … })` of a `WeekEvent`, and a new order in `events/calendar.ts`.
 *
 * Then add a line or two to each of the shared files: `vum.proto` (messages), `src/tables/events.ts`, `ids.ts` (its
 * gate), `tasks.ts`, `config.ts`, `ModuleConfig`, `RedPoint`, `MyTaskDataPool`; in `hud/activity/` `ActivityType`,
 * `activities` and `MainHUDRUComp` (its events); in `assets/config/` `progress.ts` (its gate), `ways.ts`, `quests.ts`,
 * `questLists.ts`, `gifts.ts` and the tables `Activity`, `Garden…`, `Config/events.ts`, `Item`, `Description`. `tsc`
 * and `npm run check-tables` name most of what is missing.
 */
export abstract class EventPanel<View extends Window> extends PanelBase<View> {
  protected abstract readonly event: EventProfile
  private shownTab?: EventTab

  /** Indexed by the page of `c1`. */
  private get tabs(): EventTab[] {
    const { nd_main, nd_task, nd_gift, nd_lottery, nd_rank } = this.baseui
    return [nd_main, nd_task, nd_gift, nd_lottery, nd_rank]
  }

  override initView() {
    const { btn_main, btn_task, btn_gift, btn_lottery } = this.baseui
    const { redPoints } = this.event
    GRedPoint.show(redPoints.main, btn_main.img_red)
    GRedPoint.show(redPoints.tasks, btn_task.img_red)
    GRedPoint.show(redPoints.packs, btn_gift.img_red)
    GRedPoint.show(redPoints.draws, btn_lottery.img_red)
  }

  /** Sources of event items lead here even when the event is closed. */
  override checkNeedOpen() {
    const { pool } = this.event
    const notice = pool.isOpen ? settling(pool.deadline) : notices.eventClosed
    if (notice) GFun.showMessageNotice(notice)
    return !notice
  }

  override addListeners() {
    const { btn_close, btn_info, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_info, () => GModule.openPanel('Common', 'TipsPanel', { param: this.event.help }))
    this.onChange(c1, this.showTab)
    for (const news of ['EVENT_STORE_INFO', 'EVENT_TASK_UPDATE', 'EVENT_ROLE_RES_UPDATE'] as const)
      this.onEvent(news, this.checkRedPoints)
    for (const tab of this.tabs) tab.addListeners(this)
  }

  override beforeAdd(_param?: unknown, page = 0) {
    const { c1 } = this.baseui
    // The change from -1 fills the tab even if it is the one that was shown last.
    c1.page = -1
    c1.page = page
    this.everySecond(this.showTime)
    this.checkRedPoints()
  }

  override onRemoved() {
    this.leaveTab()
  }

  private showTab() {
    this.leaveTab()
    for (const tab of this.tabs) tab.visible = false
    this.shownTab = this.tabs[this.baseui.c1.page]
    if (!this.shownTab) return
    this.shownTab.visible = true
    this.shownTab.setInfo(this.event)
  }

  /** Stops the wheel, so that its prizes show at once. */
  private leaveTab() {
    LotteryEffect.stop(true)
    this.shownTab?.leave?.()
    this.shownTab = undefined
  }

  private checkRedPoints() {
    GRedPoint.check(this.event.redPoints.all)
  }

  private showTime() {
    const { deadline } = this.event.pool
    const left = GServer.getCountDown(deadline)
    const notice = left < 0 ? notices.eventEnded : settling(deadline)
    if (notice) this.leave(notice)
    else this.baseui.lbl_timer.text = fillTemplate('活动倒计时：{time}', { time: TimeTool.formatTime6(left) })
  }

  /** Closes the window and its dialogs when the event ends or its ranks are being settled. */
  private leave(notice: NoticeId) {
    GFun.showMessageNotice(notice)
    const isOfIt = ({ name, moduleName }: PanelBase) =>
      moduleName === this.moduleName || sharedDialogs.includes(name)
    for (const panel of this.layer?.panels.filter(isOfIt) ?? []) panel.removeSelf()
    this.checkRedPoints()
  }
}
