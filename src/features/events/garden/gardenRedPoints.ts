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
    /** A free quick gather, an empty seat, a full store. */
    isOn() {
      const { letsIn, gardenData, gardenCfg, quickPrices } = GData.myFairyActDataPool
      const { unlock_slots, fairies_puton, value, quick_gather_num } = gardenData
      const isFree = quickPrices[quick_gather_num] === 0
      return letsIn && (isFree || unlock_slots > fairies_puton.length || value >= gardenCfg.top_limit)
    },
  },
}
