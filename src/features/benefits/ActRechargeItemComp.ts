import { ActRechargeItemCompUI } from '#gen/ui/ActivityDaily'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { TaskProxy } from '../../hud/task/TaskProxy'
import { JumpType, type Row } from '../../tables'

/** What is given for payments on so many days. */
export class ActRechargeItemComp extends ActRechargeItemCompUI {
  declare data: Row<'Task'>

  override onCreate() {
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.data.id))
    this.btn_go.on('tap', () => {
      const [way] = this.data.getway
      if (way) CommonFunction.gotoFunction(JumpType.OPEN_PANEL, way)
    })
  }

  setInfo(task: Row<'Task'>) {
    this.data = task
    const { count, rewarded } = GData.myTaskDataPool.daysRechargeTaskMap.get(task.id)!
    this.lbl_title.setVar('value', task.count).flushVars()
    this.progress_task.max = task.count
    this.progress_task.value = Math.min(count, task.count)
    this.ls_reward.show(task.reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.c1.page = rewarded ? 2 : count >= task.count ? 1 : 0
  }
}
