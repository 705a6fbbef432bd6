/*
 * Draws one promotion task and offers to claim its reward or to go where it can be done. The tap
 * handlers are bound once and read `quest` at the tap, so `setInfo` must come first and may
 * replace the task later.
 */
import type { Quest } from '#gen/proto'
import { ActKnightTaskCompUI } from '#gen/ui/ActKnight'
import { IconSize } from '../../common/icons/IconItem'
import { goToTask } from '../../hud/task/goToTask'
import { questState, taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'

/** A task on the way to the next rank. */
export class ActKnightTaskComp extends ActKnightTaskCompUI {
  private quest!: Quest

  override onCreate() {
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.quest.id))
    this.btn_find.on('tap', () => goToTask(this.quest))
  }

  setInfo(quest: Quest) {
    this.quest = quest
    const { desc, count, reward, getway } = taskRow(quest)!
    this.lbl_desc.text = desc
    this.lbl_num.setVar('cur', quest.count).setVar('max', count).flushVars()
    this.nd_icon.setInfo(reward[0]!, IconSize.SIZE80)
    this.c1.page = questState(quest)
    // Page 0 is for a task with at least one entry in `getway`, page 1 for one without.
    this.c2.page = getway.length ? 0 : 1
  }
}
