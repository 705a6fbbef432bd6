import type { Quest } from '#gen/proto'
import { ActKnightTaskCompUI } from '#gen/ui/ActKnight'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { isClaimable, taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'
import { JumpType } from '../../tables'

/** A task on the way to the next rank. */
export class ActKnightTaskComp extends ActKnightTaskCompUI {
  private quest!: Quest

  override onCreate() {
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.quest.id))
    this.btn_find.on('tap', () =>
      CommonFunction.gotoFunction(JumpType.OPEN_PANEL, taskRow(this.quest)!.getway[0]!),
    )
  }

  setInfo(quest: Quest) {
    this.quest = quest
    const { desc, count, reward, getway } = taskRow(quest)!
    this.lbl_desc.text = desc
    this.lbl_num.setVar('cur', quest.count).setVar('max', count).flushVars()
    this.nd_icon.setInfo(reward[0]!, IconSize.SIZE80)
    this.c1.page = quest.rewarded ? 2 : isClaimable(quest) ? 1 : 0
    this.c2.page = getway.length ? 0 : 1
  }
}
