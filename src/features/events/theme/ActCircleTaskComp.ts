/*
 * Shows one task of the theme with its progress, rewards and state, and claims its reward on a
 * tap.
 */
import { ActCircleTaskCompUI } from '#gen/ui/ActivityCircle'
import { IconSize } from '../../../common/icons/IconItem'
import type { CurrentTask } from '../../../hud/task/chains'
import { questState } from '../../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../../hud/task/TaskProxy'

/** A task of the theme. */
export class ActCircleTaskComp extends ActCircleTaskCompUI {
  /**
   * Set by `setInfo` and read at the time of the tap, so one listener is enough even if the line
   * is later given another task.
   */
  private id = 0

  override onCreate() {
    this.btn_confin.on('tap', () => TaskProxy.reqQuestGetReward(this.id))
  }

  setInfo({ task, quest }: CurrentTask) {
    this.id = task.id
    this.lbl_desc.text = task.desc
    this.progress_money.max = task.count
    this.progress_money.value = quest.count
    this.ls_item.show(task.reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.c1.page = questState(quest)
  }
}
