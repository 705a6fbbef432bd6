/*
 * Turns on the red dots for levels and tasks of the pass while one of them can be claimed. Both
 * checks share one gate and look up the pool at each call.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { LevelState } from './MyActivityPassDataPool'

const gate = FunctionUnLockType.ActivityPass
const pass = () => GData.myActivityPassDataPool

/** Gift packs have no red dots, as most of them cost money. */
export const passRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTPASS]: {
    gate,
    isOn: () => pass().levels.some(level => pass().stateOf(level) === LevelState.CLAIMABLE),
  },
  [RedPoint.MODULE_ACTPASS_TASK]: { gate, isOn: () => pass().hasClaimableTask },
}
