/*
 * Decides from the pool's current state when the territory's red points are on; the checks only
 * read, so they can run at any time.
 */
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { CaveState } from './MyLingDiDataPool'

export const lingDiRedPoints: RedPointChecks = {
  [RedPoint.MODULE_LINGDIPANEL_KEYONG]: {
    gate: FunctionUnLockType.LINGDI,
    isOn: () => GData.myLingDiDataPool.idle,
  },

  /** On if the player can try the steward for free, or has hired him but not started him. */
  [RedPoint.MODULE_LINGDIPANEL_GUAJI]: {
    gate: FunctionUnLockType.LINGDIGUAJI,
    isOn() {
      const { isGuaJi, isWeary, lingdiInfo: info } = GData.myLingDiDataPool
      if (isGuaJi || !info) return false
      const isHired = GServer.getCountDown(info.auto_deadline) > 0
      // An auto_deadline of 0 turns the point on even for weary farmers. One that is an hour ahead
      // does so only until they are weary, and one that has passed doesn't.
      return !info.auto_deadline || (isHired && !isWeary)
    },
  },

  [RedPoint.MODULE_LINGDIPANEL_CANGBAODONG]: {
    gate: FunctionUnLockType.LINGDI,
    isOn: () =>
      GData.aaa.sCaveDataPool
        .getLines()
        .some(({ id }) => GData.myLingDiDataPool.caveState(id) === CaveState.FULL),
  },
}
