import { GData, type PlayerPool } from '../../core/GData'
import { addresses } from '../../platform/addresses'
import { type Row, TaskType } from '../../tables'

/** What can be shared. How far the player is with it stands in the quests. */
export class MyFaceBookDataPool implements PlayerPool {
  init() {}

  /** The rows of Share whose quests he has, those with their reward taken last. Visits need a page to go to. */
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
