import type { Quest } from '#gen/proto'
import { ActivityXianShiItemCompUI } from '#gen/ui/ActivityXFHD'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { isClaimable, taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'
import { JumpType } from '../../tables'

/** The current step of a chain, large. */
export class ActivityXianShiItemComp extends ActivityXianShiItemCompUI {
  private quest!: Quest

  override onCreate() {
    this.btn_done.on('tap', () => TaskProxy.reqQuestGetReward(this.quest.id))
    this.btn_task.on('tap', () =>
      CommonFunction.gotoFunction(JumpType.OPEN_PANEL, taskRow(this.quest)!.getway[0]!),
    )
  }

  setInfo(quest: Quest) {
    this.quest = quest
    const { desc, count, reward, getway } = taskRow(quest)!
    const steps = GData.aaa.sActLimitedTargetDataPool
      .getLines()
      .find(({ task_id }) => task_id.includes(quest.id))!
    const step = steps.task_id.indexOf(quest.id) + 1
    this.lbl_step.setVar('value', step).setVar('max', steps.task_id.length).flushVars()
    this.lbl_taskdesc.text = desc
    this.progress_task.max = count
    this.progress_task.value = Math.min(quest.count, count)
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item))
    // Some are done on the home screen: no button leads there.
    this.c1.page = quest.rewarded ? 2 : isClaimable(quest) ? 1 : getway.length ? 0 : 3
  }
}
