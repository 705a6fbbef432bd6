/*
 * Shows a task of the pass with its progress, its place in the chain and its rewards. setInfo
 * keeps the task's id, which the button reads at the tap, so a row filled with another task claims
 * that one.
 */
import { ActPassTaskDetailCompUI } from '#gen/ui/ActivityPass'
import { IconSize } from '../../common/icons/IconItem'
import type { CurrentTask } from '../../hud/task/chains'
import { questState } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'

/** The current task of a chain. */
export class ActPassTaskDetailComp extends ActPassTaskDetailCompUI {
  private id = 0

  override onCreate() {
    this.btn_confin.on('tap', () => TaskProxy.reqQuestGetReward(this.id))
  }

  setInfo({ task, quest, place, length }: CurrentTask) {
    this.id = task.id
    this.lbl_desc.text = task.desc
    this.progress_money.max = task.count
    this.progress_money.value = quest.count
    // place counts from 1, so the second of three tasks shows 2 and 3.
    this.lbl_progress.setVar('cur', place).setVar('max', length).flushVars()
    this.c1.page = questState(quest)
    this.ls_item.show(task.reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
