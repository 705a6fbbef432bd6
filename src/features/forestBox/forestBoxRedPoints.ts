/*
 * Supplies the check that lights a red point while the next forest box costs nothing.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

export const forestBoxRedPoints: RedPointChecks = {
  /** The next draw is free. */
  [RedPoint.MODULE_ACTFORESTBOX_FREE]: {
    gate: FunctionUnLockType.FOREST_BOX,
    // Before the boxes arrive and after the last draw the cost is undefined, which is not 0, so
    // the point stays off.
    isOn: () => GData.myForestBoxDataPool.getCurCost()?.count === 0,
  },
}
