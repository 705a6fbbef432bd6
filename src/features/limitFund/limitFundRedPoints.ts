/*
 * Lights the red dot while a bought fund has a day that has begun but isn't claimed yet.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

export const limitFundRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTLIMITFUND]: {
    gate: FunctionUnLockType.ACT_FUND_LIMIT,
    isOn: () => GData.myLimitFundDataPool.hasReward,
  },
}
