import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { FunctionUnLockType } from '../../../tables'
import { redPointsOf } from '../template/eventRedPoints'
import { garden } from './gardenProfile'

export const gardenRedPoints: RedPointChecks = {
  ...redPointsOf(garden),

  [RedPoint.MODULE_ACTFAIRY_GARDEN]: {
    gate: FunctionUnLockType.ACT_FAIRY,
    /** In the garden, each of these cases has a red point on its own button. */
    isOn() {
      const pool = GData.myFairyActDataPool
      return pool.letsIn && (pool.hasFreeGather || pool.hasFreeSeat || pool.isFull)
    },
  },
}
