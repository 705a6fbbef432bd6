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
    /** The buttons of the garden say which it is. */
    isOn() {
      const pool = GData.myFairyActDataPool
      return pool.letsIn && (pool.hasFreeGather || pool.hasFreeSeat || pool.isFull)
    },
  },
}
