import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { enchantRow, FunctionUnLockType, wingStepCost } from '../../tables'

const canPay = (cost?: Parameters<typeof GData.myBagInfoPool.checkItemsEnough>[0]) =>
  !!cost && !GData.myBagInfoPool.checkItemsEnough(cost)

export const wingRedPoints: RedPointChecks = {
  /** In the last rank nothing points at the steps that are left. */
  [RedPoint.MODULE_WING_LVUP]: {
    gate: FunctionUnLockType.WING,
    isOn() {
      const pool = GData.myWingDataPool
      return !!pool.wingInfo && !!pool.rankRow(1) && canPay(wingStepCost(pool.wingInfo))
    },
  },

  [RedPoint.MODULE_WING_FULING]: {
    gate: FunctionUnLockType.WINGFULING,
    isOn: () =>
      !!GData.myWingDataPool.wingInfo?.inject.some((level, slot) =>
        canPay(enchantRow(slot, level + 1)?.cost),
      ),
  },
}
