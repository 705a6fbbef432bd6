/*
 * Tells the red point system when the points of the two arenas light up. Each entry pairs the
 * unlock type of its arena with a test that reads the data pools afresh at every call. The reward
 * entries share one builder, while the others check for remaining fights.
 */
import { GData } from '../../core/GData'
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { type Arena, jjc, legendary } from './arenas'

const reward = (arena: Arena, gate: FunctionUnLockType, type: number): RedPointCheck => ({
  gate,
  // If the pool has no entry for this type, the comparison is undefined === 0, so the point stays
  // off.
  isOn: () => arena.pool.getArenaRewardInofByType(type)?.rewarded === 0,
})

export const arenaRedPoints: RedPointChecks = {
  [RedPoint.MODULE_JJC_MENPIAO]: {
    gate: FunctionUnLockType.JJC,
    isOn: () => GData.myJJCDataPool.getChallengeTicketNum() > 0,
  },
  [RedPoint.MODULE_JJC_MEIRI]: reward(jjc, FunctionUnLockType.JJC, 1),
  [RedPoint.MODULE_JJC_MEIZHOU]: reward(jjc, FunctionUnLockType.JJC, 2),
  [RedPoint.MODULE_LEGENDARYJJC_REWARD_MEIRI]: reward(legendary, FunctionUnLockType.LegendaryJJC, 1),
  [RedPoint.MODULE_LEGENDARYJJC_REWARD_MEIZHOU]: reward(legendary, FunctionUnLockType.LegendaryJJC, 2),
  [RedPoint.MODULE_LEGENDARYJJC_NUM]: {
    gate: FunctionUnLockType.LegendaryJJC,
    isOn: () => GData.myLegendaryJJCDataPool.getFightNum() > 0,
  },
}
