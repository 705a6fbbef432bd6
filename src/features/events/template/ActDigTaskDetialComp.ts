/*
 * Shows one task with its count, first reward and place in the chain, and lets the player collect
 * the reward or go where the task is done.
 */
import type { Quest } from '#gen/proto'
import { ActDigTaskDetialCompUI } from '#gen/ui/ActDig'
import type { CurrentTask } from '../../../hud/task/chains'
import { goToTask } from '../../../hud/task/goToTask'
import { questState } from '../../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../../hud/task/TaskProxy'

/** A task, with the progress of its chain. */
export class ActDigTaskDetialComp extends ActDigTaskDetialCompUI {
  private quest!: Quest

  override onCreate() {
    // Attached once per row; `quest` is read at the tap, so it is the one that `setInfo` stored
    // last.
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.quest.id))
    this.btn_find.on('tap', () => goToTask(this.quest))
  }

  setInfo({ task, quest, place, length }: CurrentTask) {
    this.quest = quest
    this.lbl_desc.text = task.desc
    this.progress_task.max = task.count
    this.progress_task.value = quest.count
    this.nd_item.setInfo(task.reward[0] ?? null)
    // Counts tasks, not progress within one: the third of eight shows 3 and 8.
    this.lbl_count.setVar('value', place).setVar('max', length).flushVars()
    // The state serves directly as the page number, so the pages of `c1` must match the values of
    // `questState`.
    this.c1.page = questState(quest)
    // Tasks that can be done anywhere have no panel to open.
    this.btn_find.visible = !!task.getway[0]
  }
}
