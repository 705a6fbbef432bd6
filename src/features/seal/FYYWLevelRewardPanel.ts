/*
 * Lists the next level reward quests from `sealTasks` and redraws them at every quest update while
 * it listens.
 */
import { FYYWLevelRewardPanelUI } from '#gen/ui/FYYW'
import { PanelBase } from '../../core/PanelBase'
import { nextTasks, sealTasks } from './sealTasks'

/** One-time rewards for reaching higher floors. */
export class FYYWLevelRewardPanel extends PanelBase<FYYWLevelRewardPanelUI> {
  static view = FYYWLevelRewardPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_TASK_UPDATE', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    // Scrolling happens here and not in `refresh`, so a quest update doesn't send the list to the
    // top.
    this.baseui.ls_task.scrollTo(0)
  }

  private refresh() {
    this.baseui.ls_task.show(nextTasks(sealTasks('sealLevels')), (row, task) => row.setInfo(task))
  }
}
