/*
 * Lights the raw stone dots once the function is unlocked: one for a reward whose points are
 * complete, one for having stones. Without a prize the first stays off.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

const gate = FunctionUnLockType.YUANSHI

export const yuanShiRedPoints: RedPointChecks = {
  [RedPoint.MODULE_YUANSHI_REWARD]: { gate, isOn: () => GData.myYuanShiDataPool.prize?.missing === 0 },
  [RedPoint.MODULE_YUANSHI_CUT]: { gate, isOn: () => GData.myYuanShiDataPool.getAllStoneNum() > 0 },
}
