import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configNumber, FunctionUnLockType, ResType } from '../../tables'

const gate = FunctionUnLockType.FAIRY

/** Whether the fairy beside the hero can take her next step. False while the fairy screen shows another one. */
function canGrow(): boolean {
  const pool = GData.myFairyDataPool
  const { fairyCurinfo: current, fairyOwnList } = pool
  if (!current.msg || current.msg.level === current.cfg.max_level) return false
  if (fairyOwnList[pool._fairyselectindex] !== current) return false
  const { cost_level, cost_rank } = GData.aaa.sFairyDevelopConsumeDataPool.getLine(current.msg.rank)!
  if (!pool.isrank(current)) return GData.myBagInfoPool.checkItemEnough(cost_level[0]!)

  // Suggests a rank-up only if there is more than enough material, not counting fairies who work or accompany the hero.
  const idle = fairyOwnList.filter(({ cur, dispach }) => !cur && !dispach)
  const spent = idle.flatMap(({ msg }) => msg.refund).filter(({ id }) => id === ResType.FAIRYSTONE)
  const stones = GData.myUserInfoPool.getRes(ResType.FAIRYSTONE).count
  return spent.reduce((sum, { num }) => sum + 0.8 * num, stones) > cost_rank[0]!.count
}

export const fairyRedPoints: RedPointChecks = {
  [RedPoint.MODULE_FAIRY_LVUP]: { gate, isOn: canGrow },

  [RedPoint.MODULE_FAIRY_BOOK]: {
    gate,
    isOn() {
      const pool = GData.myFairyDataPool
      return pool.fairyTeamCfg.some(team => pool.canActivate(team))
    },
  },

  [RedPoint.MODULE_FAIRY_LABORFAIRY]: {
    gate,
    isOn: () => GData.myFairyDataPool.hasFreeSlot && GData.myFairyDataPool.hasIdleFairy,
  },

  [RedPoint.MODULE_FAIRY_LABORINCOME]: {
    gate,
    isOn: () => GData.myFairyDataPool.fairyLaborGain === configNumber('fairyWagesMost'),
  },

  [RedPoint.MODULE_FAIRY_NOMORLFUDAN]: {
    gate,
    isOn: () => !!GData.myFairyDataPool.fairyEgg?.free_normal?.free_num,
  },

  [RedPoint.MODULE_FAIRY_SUPERFUDAN]: {
    gate,
    isOn: () => !!GData.myFairyDataPool.fairyEgg?.free_super?.free_num,
  },
}
