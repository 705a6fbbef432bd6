/*
 * Lists the target quests of the trial with the time left in the period, redrawing the quests on
 * updates and the time every second.
 */
import { FYYWTargetRewardsPanelUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { sealTasks } from './sealTasks'

/** Rewards for the targets of this period. */
export class FYYWTargetRewardsPanel extends PanelBase<FYYWTargetRewardsPanelUI> {
  static view = FYYWTargetRewardsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_TASK_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    this.baseui.ls_task.scrollTo(0)
    this.everySecond(this.showTime)
  }

  /**
   * Shows the whole list, without the `nextTasks` step that the level rewards go through.
   */
  private refresh() {
    this.baseui.ls_task.show(sealTasks('sealTargets'), (row, task) => row.setInfo(task))
  }

  private showTime() {
    // Once `end_at` has passed, the display stays at zero instead of going negative.
    const left = Math.max(0, GServer.getCountDown(GData.myFYYWDataPool.sealInfo.end_at))
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime3(left)).flushVars()
  }
}
