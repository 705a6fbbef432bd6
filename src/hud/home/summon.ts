import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GNet } from '../../net/GNet'

/** The server may offer a gift when this runs short. */
const outOfSummons = 19

/** Asks for one piece of equipment, or says what stands against it. Tells whether it asked. */
export function summon(): boolean {
  const { myMoFaZhenDataPool: circle, myShiMoDataPool } = GData
  if (circle.isSummonAnim) return false
  if (circle.newEquipData.length) {
    GEvent.dispatch('EVENT_GET_EQUIP')
    return false
  }
  const obstacle = circle.isAuto ? 175 : myShiMoDataPool.getEquipCount() ? 0 : 176
  if (obstacle) {
    GFun.showMessageNotice(obstacle)
    return false
  }
  const cost = GData.aaa.sServitorMagicCircleDataPool.getLine(circle.mofazhenInfo.level ?? 0)?.call_cost[0]
  if (!cost) return false
  if (!GData.myBagInfoPool.checkItemEnough(cost)) {
    GFun.showGetWay(cost)
    GData.myLimitGiftDataPool.sendTimelyGiftReq(outOfSummons)
    return false
  }
  GNet.sendMsg('ReqSummonGateSummon', { num: 1, is_auto: 0 })
  return true
}
