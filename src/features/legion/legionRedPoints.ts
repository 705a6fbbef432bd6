/*
 * Lights three legion red dots from the state of the legion data pool, which each check reads anew
 * when it is called.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

/** Red dots for members only. */
const member = (isOn: () => boolean) => ({
  gate: FunctionUnLockType.JUNTUAN,
  // Membership is tested first, so without a legion the result is false and the inner check isn't
  // called.
  isOn: () => GData.myJunTuanDataPool.isJoinJunTuan && isOn(),
})

export const legionRedPoints: RedPointChecks = {
  [RedPoint.MODULE_BANGPAI_REQ_JOIN]: member(() => !GData.myJunTuanDataPool.isJoinListEmpty),
  [RedPoint.MODULE_BANGPAI_REQ_MERGE]: member(() => !GData.myJunTuanDataPool.isMergeListEmpty),
  [RedPoint.MODULE_BANGPAI_HELP]: member(() => GData.myJunTuanDataPool.canHelp),
}
