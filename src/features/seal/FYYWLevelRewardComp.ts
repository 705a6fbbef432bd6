import { FYYWLevelRewardCompUI } from '#gen/ui/FYYW'
import { IconSize } from '../../common/icons/IconItem'
import { questState } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'
import type { SealTask } from './sealTasks'

/** A quest of the trial. */
export class FYYWLevelRewardComp extends FYYWLevelRewardCompUI {
  private id = 0

  override onCreate() {
    // The button shows only while the reward is claimable, so its red dot is always on.
    this.btn_confin.img_red.visible = true
    this.btn_confin.on('tap', () => TaskProxy.reqQuestGetReward(this.id))
  }

  setInfo({ row, quest }: SealTask) {
    this.id = row.id
    this.lbl_desc.text = row.desc
    this.lbl_pro.setVar('num', quest.count).setVar('max', row.count).flushVars()
    this.c1.page = questState(quest)
    this.ls_item.show(row.reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
