/*
 * Draws one payment quest as a row with its progress, rewards and state. setInfo stores the quest
 * first, and the two buttons read it at the tap, so a row that is reused for another quest acts on
 * the one it shows now.
 */
import type { Quest } from '#gen/proto'
import { ActRechargeItemCompUI } from '#gen/ui/ActivityDaily'
import { IconSize } from '../../common/icons/IconItem'
import { goToTask, stateWithWay } from '../../hud/task/goToTask'
import { taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'

/** A reward for payments, either today's or those on several days. */
export class ActRechargeItemComp extends ActRechargeItemCompUI {
  declare data: Quest

  override onCreate() {
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.data.id))
    this.btn_go.on('tap', () => goToTask(this.data))
  }

  setInfo(quest: Quest) {
    this.data = quest
    // Each quest given to this row needs an entry in the task table, or the destructuring throws.
    const { desc, count, reward } = taskRow(quest)!
    this.lbl_title.text = desc
    this.progress_task.max = count
    // Capped at the goal: 7 payments towards 5 show as 5 of 5.
    this.progress_task.value = Math.min(quest.count, count)
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.c1.page = stateWithWay(quest)
  }
}
