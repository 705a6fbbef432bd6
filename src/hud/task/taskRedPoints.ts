import { GData } from '../../core/GData'
import type { RedPointChecks } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { isClaimable, isReached } from './MyTaskDataPool'

export const taskRedPoints: RedPointChecks = {
  [RedPoint.MODULE_STAGE_TASK]: {
    isOn: () => [...GData.myTaskDataPool.stageTaskMap.values()].some(isClaimable),
  },
  [RedPoint.MODULE_ZHUXIAN]: {
    isOn() {
      const quest = GData.myTaskDataPool.getMainTaskInfo()
      return !!quest && isReached(quest)
    },
  },
}
