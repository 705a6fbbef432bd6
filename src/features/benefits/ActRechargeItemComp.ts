import type { Quest } from '#gen/proto'
import { ActRechargeItemCompUI } from '#gen/ui/ActivityDaily'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { isClaimable, taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'
import { JumpType } from '../../tables'

/** What is given for payments: of today, or on so many days. */
export class ActRechargeItemComp extends ActRechargeItemCompUI {
  declare data: Quest

  override onCreate() {
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.data.id))
    this.btn_go.on('tap', () =>
      CommonFunction.gotoFunction(JumpType.OPEN_PANEL, taskRow(this.data)!.getway[0]!),
    )
  }

  setInfo(quest: Quest) {
    this.data = quest
    const { desc, count, reward, getway } = taskRow(quest)!
    this.lbl_title.text = desc
    this.progress_task.max = count
    this.progress_task.value = Math.min(quest.count, count)
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    // Some are done on the home screen: no button leads there.
    this.c1.page = quest.rewarded ? 2 : isClaimable(quest) ? 1 : getway.length ? 0 : 3
  }
}
