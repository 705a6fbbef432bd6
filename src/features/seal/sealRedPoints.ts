/*
 * Lights a red point for each of the trial's two quest lists while at least one of its quests can
 * be claimed.
 */
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { isClaimable } from '../../hud/task/MyTaskDataPool'
import { FunctionUnLockType } from '../../tables'
import { sealTasks } from './sealTasks'

const check = (list: Parameters<typeof sealTasks>[0]): RedPointCheck => ({
  gate: FunctionUnLockType.FYYW,
  // Calls `sealTasks` anew each time, so it sees the current quest map.
  isOn: () => sealTasks(list).some(({ quest }) => isClaimable(quest)),
})

export const sealRedPoints: RedPointChecks = {
  [RedPoint.MODULE_FYYW_LEVELREWARD]: check('sealLevels'),
  [RedPoint.MODULE_FYYW_TARGET]: check('sealTargets'),
}
