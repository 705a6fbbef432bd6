/*
 * Adds a dig check to the event's shared red points; it is on while the bag holds enough of the
 * dig item for one dig.
 */
import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { configItem, FunctionUnLockType } from '../../../tables'
import { redPointsOf } from '../template/eventRedPoints'
import { dig } from './digProfile'

export const digRedPoints: RedPointChecks = {
  ...redPointsOf(dig),

  [RedPoint.MODULE_ACTDIG_DIG]: {
    gate: FunctionUnLockType.ACT_DIG,
    isOn() {
      const { letsIn, curLevel, openRewardSlot } = GData.myActDigDataPool
      // From an empty layer, the player goes on to the next one.
      const layer = GData.aaa.sCavingDataPool.getLine(openRewardSlot.length ? curLevel : curLevel + 1)
      // With curLevel 3 and no open reward slot, the price is that of layer 4; if the table has no
      // such line, the point stays off.
      if (!letsIn || !curLevel || !layer) return false
      return GData.myBagInfoPool.checkItemEnough({ ...configItem('dig'), count: layer.cost })
    },
  },
}
