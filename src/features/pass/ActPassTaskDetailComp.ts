import { ActPassTaskDetailCompUI } from '#gen/ui/ActivityPass'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { questState } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'
import type { PassTask } from './MyActivityPassDataPool'

/** The task of a chain that is due. */
export class ActPassTaskDetailComp extends ActPassTaskDetailCompUI {
  private id = 0

  override onCreate() {
    this.btn_confin.on('tap', () => TaskProxy.reqQuestGetReward(this.id))
  }

  setInfo({ row, place, length }: PassTask) {
    this.id = row.id
    const quest = GData.myTaskDataPool.actPassTaskMap.get(row.id)!
    this.lbl_desc.text = row.desc
    this.progress_money.max = row.count
    this.progress_money.value = quest.count
    this.lbl_progress.setVar('cur', place).setVar('max', length).flushVars()
    this.c1.page = questState(quest)
    this.ls_item.show(row.reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
