/*
 * Fills the card with a quest's step, text, progress and rewards. The tap handlers are set once
 * and read the stored quest at the tap, so they follow the latest setInfo.
 */
import type { Quest } from '#gen/proto'
import { ActivityXianShiItemCompUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'
import { goToTask, stateWithWay } from '../../hud/task/goToTask'
import { taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'

/** The current step of a task chain, as a large card. */
export class ActivityXianShiItemComp extends ActivityXianShiItemCompUI {
  private quest!: Quest

  override onCreate() {
    this.btn_done.on('tap', () => TaskProxy.reqQuestGetReward(this.quest.id))
    this.btn_task.on('tap', () => goToTask(this.quest))
  }

  setInfo(quest: Quest) {
    this.quest = quest
    const { desc, count, reward } = taskRow(quest)!
    // The quest has to belong to one of the chains, as the row found here is used without a check.
    const steps = GData.aaa.sActLimitedTargetDataPool
      .getLines()
      .find(({ task_id }) => task_id.includes(quest.id))!
    // Steps count from 1: in a chain of 5, 6 and 7, quest 6 is step 2 of 3.
    const step = steps.task_id.indexOf(quest.id) + 1
    this.lbl_step.setVar('value', step).setVar('max', steps.task_id.length).flushVars()
    this.lbl_taskdesc.text = desc
    this.progress_task.max = count
    // Capped at the goal, so 12 of 10 shows as 10.
    this.progress_task.value = Math.min(quest.count, count)
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item))
    this.c1.page = stateWithWay(quest)
  }
}
