/*
 * Supplies the check of the quest dot: the number of main quests with a claimable reward, 0 for
 * none.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { isClaimable } from '../task/MyTaskDataPool'

export const homeRedPoints: RedPointChecks = {
  [RedPoint.MODULE_TASKPANEL_QUEST]: {
    isOn: () => [...GData.myTaskDataPool.taskMap.values()].filter(isClaimable).length,
  },
}
