/*
 * Fills one quest line on the map panel with its text, progress and reward, and marks it when the
 * goal is reached.
 */
import { TreasureMapLockCompUI } from '#gen/ui/Treasure'
import { itemsText } from '../../common/itemInfo'
import { GData } from '../../core/GData'

/** One of the quests that unlock a map. */
export class TreasureMapLockComp extends TreasureMapLockCompUI {
  setInfo(id: number, isOver: boolean) {
    const { desc, count, reward } = GData.aaa.sTaskDataPool.getLine(id)!
    // A finished quest shows its full count whatever the task map holds; otherwise a missing entry
    // counts as 0.
    const reached = isOver ? count : (GData.myTaskDataPool.treasureTaskMap.get(id)?.count ?? 0)
    this.lbl_task.text = desc
    this.lbl_reward.visible = !isOver
    this.lbl_reward.setVar('value', itemsText(reward)).flushVars()
    this.lbl_value.setVar('value', reached).setVar('max', count).flushVars()
    this.c1.page = reached === count ? 1 : 0
  }
}
