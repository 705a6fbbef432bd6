/*
 * Decides when the red dots of the first-week events are on. The checks are wrapped by during,
 * which adds the unlock gate and the test for a running week.
 */
import { GData } from '../../core/GData'
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { isClaimable } from '../../hud/task/MyTaskDataPool'
import { FunctionUnLockType as Gate } from '../../tables'
import { chains } from './MyActivityDataPool'

/**
 * A function, so the pool is looked up at each check and not while this module loads.
 */
const pool = () => GData.myActivityDataPool
/** No red dots after the week, as nothing can be claimed any more. */
const during = (gate: Gate, isOn: () => boolean): RedPointCheck => ({
  gate,
  // The week is tested first, so isOn doesn't run without sign-in data.
  isOn: () => !!pool().getActChekIn && isOn(),
})

export const newServerRedPoints: RedPointChecks = {
  [RedPoint.MODULE_NEWACT_SEVENLOGIN]: during(Gate.ACT_SEVEN, () => pool().canSign),
  [RedPoint.MODULE_NEWACT_DISCOUNTGIFT_RECHARGE]: during(Gate.ACT_RECHARGE, () =>
    pool().rechargeTask.some(isClaimable),
  ),
  [RedPoint.MODULE_NEWACT_TARGET]: during(Gate.ACT_TARGET, () => pool().isTargetReached),
  [RedPoint.MODULE_NEWACT_LIMIT]: during(Gate.ACT_LIMIT, () =>
    chains.some(chain => isClaimable(pool().getXianShiTask(chain))),
  ),
}
