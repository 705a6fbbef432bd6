/*
 * Supplies the condition for the red point of the sign-in rewards, read afresh from the pool at
 * each check.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { isClaimable } from './MyMiniSignDataPool'

export const miniSignRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTMINI_REWARD]: {
    gate: FunctionUnLockType.MINISGIN,
    // The open test is needed: with no time left the current day works out as 7, so unclaimed days
    // would still count as claimable.
    isOn: () =>
      GData.myMiniSignDataPool.isActMiniOpen && GData.myMiniSignDataPool.getMiniStatus().some(isClaimable),
  },
}
