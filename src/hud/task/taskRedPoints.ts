/*
 * Decides when the red points for stage rewards, stage abilities and the main quest are lit,
 * reading the pools anew at each call.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { canLearn, isClaimable, isReached } from './MyTaskDataPool'

export const taskRedPoints: RedPointChecks = {
  [RedPoint.MODULE_STAGE_TASK_REWARD]: {
    isOn: () => [...GData.myTaskDataPool.stageTaskMap.values()].some(isClaimable),
  },
  [RedPoint.MODULE_STAGE_TASK_ABILITY]: {
    isOn: () =>
      GData.aaa.sStageActivationDataPool
        .getLines()
        .some(ability => canLearn(ability) && !GData.myBagInfoPool.checkItemsEnough(ability.cost)),
  },
  [RedPoint.MODULE_ZHUXIAN]: {
    // When the main line has no current quest, getMainTaskInfo gives null and the point stays off.
    isOn() {
      const quest = GData.myTaskDataPool.getMainTaskInfo()
      return !!quest && isReached(quest)
    },
  },
}
