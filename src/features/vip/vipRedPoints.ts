/*
 * Ties the VIP red points to the shared checks for timed levels. These get `vipLevel` as a
 * function, so they can read the current progress.
 */
import { timedLevelPoints } from '../../common/timedLevel/timedLevel'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { vipLevel } from './vipLevel'

const { pay, raise, speedUp } = timedLevelPoints(vipLevel, FunctionUnLockType.VIP)

export const vipRedPoints: RedPointChecks = {
  [RedPoint.MODULE_VIP_GOUMAI]: pay,
  [RedPoint.MODULE_VIP_SHENGJI]: raise,
  [RedPoint.MODULE_VIP_JIASU]: speedUp,
}
