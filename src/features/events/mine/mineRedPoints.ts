/*
 * Decides when the mine's red points are lit: the shared checks of an event, plus one for the
 * mines themselves.
 */
import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { RedPoint } from '../../../hud/RedPoint'
import { FunctionUnLockType } from '../../../tables'
import { redPointsOf } from '../template/eventRedPoints'
import { mine } from './mineProfile'

export const mineRedPoints: RedPointChecks = {
  ...redPointsOf(mine),

  [RedPoint.MODULE_ACTSHIMO_MINE]: {
    gate: FunctionUnLockType.ACT_SHIMO,
    // `hasWork` is computed only if `letsIn` holds.
    isOn: () => GData.myActShimoDataPool.letsIn && GData.myActShimoDataPool.hasWork,
  },
}
