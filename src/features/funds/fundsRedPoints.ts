/*
 * Lights a red point per fund while one of its steps can be claimed. The three checks differ only
 * in the fund type and share one unlock gate.
 */
import { GData } from '../../core/GData'
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import type { FundType } from './MyFundsDataPool'

const check = (type: FundType): RedPointCheck => ({
  gate: FunctionUnLockType.ACT_FUND,
  // Looks up the pool on each check, as this table is built before `feature.ts` creates the pool.
  isOn: () => GData.myFundsDataPool.hasReward(type),
})

export const fundsRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTGIFT_FUND_ROLE]: check(1),
  [RedPoint.MODULE_ACTGIFT_FUND_MAGIC]: check(2),
  [RedPoint.MODULE_ACTGIFT_FUND_ENDLESS]: check(3),
}
