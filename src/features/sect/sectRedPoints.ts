/*
 * Marks the sect tab while the player has no sect but the hero's attributes are high enough for at
 * least one.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

export const sectRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTSECT_TAB]: {
    gate: FunctionUnLockType.ACT_SECT,
    isOn() {
      const pool = GData.mySectDataPool
      return !pool.isChosen && pool.sectGiftDatas.some(row => pool.isOpen(row))
    },
  },
}
