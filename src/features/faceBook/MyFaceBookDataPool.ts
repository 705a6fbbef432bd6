import { GData, type PlayerPool } from '../../core/GData'
import { addresses } from '../../platform/addresses'
import { type Row, TaskType } from '../../tables'

/** Ways to share the game. The player's progress is in his quests. */
export class MyFaceBookDataPool implements PlayerPool {
  init() {}

  /**
   * The `Share` rows whose quests the player has. Claimed ones come last, visits without a page to open are left out.
   */
  getFacebookTaskCfg() {
    const quests = GData.myTaskDataPool.facebookTaskMap
    const hasPlace = ({ task, link }: Row<'Share'>) =>
      !!link ||
      !!addresses.socialPage ||
      GData.aaa.sTaskDataPool.getLine(task)?.typp !== TaskType.FACEBOOK_ALL
    const rows = GData.aaa.sShareDataPool.getLines().filter(row => quests.has(row.task) && hasPlace(row))
    const isOver = ({ task }: { task: number }) => quests.get(task)!.rewarded === 1
    return [...rows.filter(row => !isOver(row)), ...rows.filter(isOver)]
  }
}
