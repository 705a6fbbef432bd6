/*
 * Defines when the knight feature's red points are on. They share one unlock gate, and their
 * conditions are functions, so the pools are read at each check and not while this module loads.
 */
import { GData } from '../../core/GData'
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

const check = (isOn: () => boolean): RedPointCheck => ({ gate: FunctionUnLockType.KNIGHT_TITLE, isOn })

export const knightRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTKNIGHT_TASK]: check(() => GData.myActKnightDataPool.isTaskFinish()),
  [RedPoint.MODULE_ACTKNIGHT_UP]: check(() => GData.myActKnightDataPool.isTaskDone()),
  [RedPoint.MODULE_ACTKNIGHT_GONGSI]: check(() => GData.myRoleDataPool.knightDailyRewardStatus !== 1),
}
