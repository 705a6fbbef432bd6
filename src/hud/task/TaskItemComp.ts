/*
 * One row of the stage rewards: the text of a quest, its reward items and a button that claims
 * them.
 */
import type { Quest } from '#gen/proto'
import { TaskItemCompUI } from '#gen/ui/Task'
import { IconSize } from '../../common/icons/IconItem'
import { questState, taskRow } from './MyTaskDataPool'
import { TaskProxy } from './TaskProxy'

export class TaskItemComp extends TaskItemCompUI {
  declare data: Quest

  override onCreate() {
    // Reads `data` at the tap, so a row that is given another quest claims that one.
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.data.id))
  }

  setInfo(quest: Quest) {
    this.data = quest
    const { desc, reward } = taskRow(quest)!
    this.lbl_tasktitle.text = desc
    this.c1.page = questState(quest)
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
