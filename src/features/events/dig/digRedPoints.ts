import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { configItem, FunctionUnLockType } from '../../../tables'

export const digRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTDIG_DIG]: {
    gate: FunctionUnLockType.ACT_DIG,
    isOn() {
      const { isOpen, curLevel } = GData.myActDigDataPool
      const layer = GData.aaa.sCavingDataPool.getLine(curLevel)
      if (!isOpen || !layer) return false
      return GData.myBagInfoPool.checkItemEnough({ ...configItem('dig'), count: layer.cost })
    },
  },
}
