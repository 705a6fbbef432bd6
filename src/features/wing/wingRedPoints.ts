/*
 * Decides when the wing buttons show a red dot, from the wing pool and the player's items.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType, wingStepCost } from '../../tables'

export const wingRedPoints: RedPointChecks = {
  /** Stays off in the last rank, although some steps are left. */
  [RedPoint.MODULE_WING_LVUP]: {
    gate: FunctionUnLockType.WING,
    isOn() {
      const pool = GData.myWingDataPool
      // Without wing data or a row for the next rank this ends early, and the dot stays off.
      const cost = pool.wingInfo && pool.rankRow(1) && wingStepCost(pool.wingInfo)
      return !!cost && !GData.myBagInfoPool.checkItemsEnough(cost)
    },
  },

  [RedPoint.MODULE_WING_FULING]: {
    gate: FunctionUnLockType.WINGFULING,
    // Slot 0 counts too, so the test is for a negative number, not for a falsy one.
    isOn: () => GData.myWingDataPool.payableSlot >= 0,
  },
}
