/*
 * Decides when the theme's task and pack tabs show a red point, both behind the same feature gate.
 */
import { hasFreePack } from '../../../common/offers'
import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { hasReward } from '../../../hud/task/chains'
import { FunctionUnLockType } from '../../../tables'

const gate = FunctionUnLockType.ACT_CIRCLE

export const themeRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTCIRCLE_TASK]: {
    gate,
    // Reads the pools on each check, so the result follows a change of theme. All tasks are passed
    // as one chain here.
    isOn: () => hasReward(GData.myActivityCircleDataPool.circleTaskData, GData.myTaskDataPool.circleTaskMap),
  },
  [RedPoint.MODULE_ACTCIRCLE_GIFT]: {
    gate,
    isOn: () => hasFreePack(GData.myActivityCircleDataPool.circleGiftShopData),
  },
}
