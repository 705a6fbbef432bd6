/*
 * Supplies the check behind one rune red point, worked out anew from the rune pool.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

export const fuShiRedPoints: RedPointChecks = {
  /** On if a rune can be equipped, activated or levelled up. */
  [RedPoint.MODULE_FUSHI_TAP]: {
    gate: FunctionUnLockType.FUSHI,
    isOn() {
      const pool = GData.myFuShiDataPool
      // A negative slot number means that there is no room. Runes that could be equipped then no
      // longer count, but those that can level up still do.
      const hasRoom = pool.getEmptySlot() >= 0
      return pool.allFuShi.some(
        row => (hasRoom && pool.getFuShiInfoById(row.id) && !pool.isEquiped(row.id)) || pool.canLevelUp(row),
      )
    },
  },
}
