import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { RecruitPool } from './ShiMoProxy'

const gate = FunctionUnLockType.SHIMO

export const shiMoRedPoints: RedPointChecks = {
  /** On if the circle has opened a place that the player hasn't seen. */
  [RedPoint.MODULE_SHIMO_SHANGZHEN_KAIFANG]: {
    gate,
    isOn: () => GData.myShiMoDataPool.hasNewPlace,
  },

  /** On if a place is free and a servitor can take it. */
  [RedPoint.MODULE_SHIMO_SHANGZHEN]: {
    gate,
    isOn() {
      const pool = GData.myShiMoDataPool
      return (pool.seenOpen ?? 0) > pool.getEquipCount() && !!pool.reserve
    },
  },

  [RedPoint.MODULE_SHIMO_SHENGJIPANEL]: {
    gate,
    isOn() {
      const pool = GData.myShiMoDataPool
      return pool.getEquippedShiMoList().some(servitor => servitor && pool.checkShiMoRankUp(servitor))
    },
  },

  [RedPoint.MODULE_SHIMO_ZHAOMU]: {
    gate,
    isOn() {
      const info = GData.myShiMoDataPool.zhaomuInfo.get(RecruitPool.NORMAL)
      const { times } = GData.aaa.sServitorRecruitDataPool.getLine(RecruitPool.NORMAL)!
      return !!info && GServer.getCountDown(info.next_recruit_time) <= 0 && info.daily < times
    },
  },
}
