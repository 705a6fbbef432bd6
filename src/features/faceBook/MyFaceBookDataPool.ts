import { GData, type PlayerPool } from '../../core/GData'

/** What can be shared. How far the player is with it stands in the quests. */
export class MyFaceBookDataPool implements PlayerPool {
  init() {}

  /** The rows of Share whose quests he has, those with their reward taken last. */
  getFacebookTaskCfg() {
    const quests = GData.myTaskDataPool.facebookTaskMap
    const rows = GData.aaa.sShareDataPool.getLines().filter(({ task }) => quests.has(task))
    const isOver = ({ task }: { task: number }) => quests.get(task)!.rewarded === 1
    return [...rows.filter(row => !isOver(row)), ...rows.filter(isOver)]
  }
}
