import { ActDigTaskDetialCompUI } from '#gen/ui/ActDig'
import { CommonFunction } from '../../../common/CommonFunction'
import { TaskProxy } from '../../../hud/task/TaskProxy'
import { JumpType } from '../../../tables'
import { type CurrentTask, stateOf } from './tasks'

/** A task, and how far its chain has come. */
export class ActDigTaskDetialComp extends ActDigTaskDetialCompUI {
  private current?: CurrentTask

  override onCreate() {
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.current!.task.id))
    this.btn_find.on('tap', () =>
      CommonFunction.gotoFunction(JumpType.OPEN_PANEL, this.current!.task.getway[0]!),
    )
  }

  setInfo(current: CurrentTask) {
    this.current = current
    const { task, quest, place, length } = current
    this.lbl_desc.text = task.desc
    this.progress_task.max = task.count
    this.progress_task.value = quest.count
    this.nd_item.setInfo(task.reward[0] ?? null)
    this.lbl_count.setVar('value', place).setVar('max', length).flushVars()
    this.c1.page = stateOf(current)
    // Some are done wherever one is.
    this.btn_find.visible = !!task.getway[0]
  }
}
