/*
 * Shows the current theme from the activity pool and leads the player to the feature it is about.
 * Opening the panel resets its state, starts the countdown and calls `refresh`, which runs again
 * on store, task and theme events. `shownTheme` remembers which theme is on screen, so that
 * `refresh` can tell a new theme from new numbers in the same one.
 */
import { ActCirclePanelUI } from '#gen/ui/ActivityCircle'
import { type Goods, soldOutLast } from '../../../common/offers'
import { GData } from '../../../core/GData'
import { GModule } from '../../../core/GModule'
import { GServer } from '../../../core/GServer'
import { GView } from '../../../core/GView'
import { PanelBase } from '../../../core/PanelBase'
import { TimeTool } from '../../../core/TimeTool'
import { GRedPoint } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { currentTasks } from '../../../hud/task/chains'
import { FunctionUnLockType as Gate } from '../../../tables'

interface Way {
  text: string
  /**
   * Has to be unlocked before `open` is called.
   */
  gate: Gate
  open(): void
}

/** The feature that each theme is about. */
const ways: { [theme: number]: Way } = {
  1: {
    text: '去开启原石',
    gate: Gate.YUANSHI,
    open: () => GModule.openPanel('YuanShi', 'YuanShiPanel'),
  },
  2: {
    text: '去孵化宠物',
    gate: Gate.FAIRY,
    open: () => GModule.openPanel('Fairy', 'FairyMainPanel'),
  },
  3: {
    text: '去寻宝',
    gate: Gate.TREASURE,
    open: () => GModule.openPanel('Treasure', 'TreasureMainPanel'),
  },
  4: {
    text: '去升级宝石',
    gate: Gate.BAOSHI,
    open: () => GModule.openPanel('Gem', 'GemPanel'),
  },
}

/** The theme of the week: its tasks in rounds, its packs, and a button that opens its feature. */
export class ActCirclePanel extends PanelBase<ActCirclePanelUI> {
  static view = ActCirclePanelUI
  /** Packs of the visible theme. */
  private packs: Goods[] = []
  /**
   * Row id of the theme on screen, or 0 if nothing has been shown since the panel was opened.
   */
  private shownTheme = 0

  override initView() {
    const { btn_gift, btn_task } = this.baseui
    GRedPoint.show(RedPoint.MODULE_ACTCIRCLE_TASK, btn_task.img_red)
    GRedPoint.show(RedPoint.MODULE_ACTCIRCLE_GIFT, btn_gift.img_red)
  }

  override addListeners() {
    const { btn_close, btn_goto } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_goto, this.goOn)
    for (const news of ['EVENT_STORE_INFO', 'EVENT_TASK_UPDATE', 'EVENT_LOOP_REFRESH'] as const)
      this.onEvent(news, this.refresh)
  }

  override beforeAdd() {
    this.baseui.c1.page = 0
    // Must come before `refresh`: it makes a reopened panel sort its packs again, and without the
    // effect for a changed theme.
    this.shownTheme = 0
    this.everySecond(this.showTime)
    this.refresh()
  }

  private get theme() {
    return GData.myActivityCircleDataPool.current
  }

  private showTime() {
    // Stays at 0 once the deadline has passed or the theme is gone.
    const left = Math.max(0, GServer.getCountDown(this.theme?.dead_line ?? 0))
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime6(left)).flushVars()
  }

  private refresh() {
    const { btn_goto, img_theme, lbl_name, lbl_round, ls_gift, ls_recharge } = this.baseui
    const { circleGiftShopData, circleTaskData, round, row } = GData.myActivityCircleDataPool
    // A theme that ends while the panel is open stays visible.
    if (!row) return
    // Packs are sorted only when the theme changes, so a pack that sells out while the panel is
    // open keeps its place in the list.
    if (row.id !== this.shownTheme) {
      if (this.shownTheme) GView.surprise(this.baseui)
      this.packs = soldOutLast(circleGiftShopData)
      this.shownTheme = row.id
    }
    img_theme.url = `ui://ActivityCircle/theme${row.id}`
    lbl_name.text = row.name
    // The pool counts finished rounds, so with 2 finished this shows round 3.
    lbl_round
      .setVar('num', round + 1)
      .setVar('max', row.loop_time)
      .flushVars()
    // A theme without an entry in `ways` gets no button.
    btn_goto.title = ways[row.id]?.text ?? ''
    btn_goto.visible = row.id in ways
    // Each task becomes a chain of its own, so that none hides behind another: tasks A and B give
    // [[A], [B]].
    const tasks = circleTaskData.map(task => [task])
    ls_recharge.show(currentTasks(tasks, GData.myTaskDataPool.circleTaskMap), (line, task) =>
      line.setInfo(task),
    )
    ls_gift.show(this.packs, (line, pack) => line.setInfo(pack))
    GRedPoint.check(RedPoint.MODULE_ACTCIRCLE)
  }

  private goOn() {
    // With no current theme the key is 0, which has no entry, so the tap does nothing.
    const way = ways[this.theme?.activity_id ?? 0]
    if (!way) return
    // The panel closes only inside the callback, so it stays open if the check doesn't call it.
    GData.myUserInfoPool.checkFunctionUnlock(way.gate, () => {
      way.open()
      this.removeSelf()
    })
  }
}
