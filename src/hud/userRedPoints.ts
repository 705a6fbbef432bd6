/*
 * Computes red points from the player's bag, boss, stage and VIP data. Each entry pairs an unlock
 * type as its gate with a condition that reads the pools anew at each call. The boss, stage and
 * VIP conditions stay off while their data is missing.
 */
import { FunctionUnLockType, ItemClazz } from '../common/CommonConst'
import { GData } from '../core/GData'
import { GServer } from '../core/GServer'
import { configItem, configNumber } from '../tables'
import type { RedPointChecks } from './GRedPoint'
import { RedPoint } from './RedPoint'

const vipRow = () => GData.aaa.sVipDataPool.getLine(GData.myUserInfoPool.vip)
const hasOne = (itemid: number) =>
  GData.myBagInfoPool.checkItemEnough({ itemclazz: ItemClazz.PROB, itemid, count: 1 })

/** Red points that follow from what every player has. */
export const userRedPoints: RedPointChecks = {
  [RedPoint.MODULE_JJC_MENPIAO]: {
    gate: FunctionUnLockType.JJC,
    isOn: () => hasOne(configItem('arenaTicket').itemid),
  },
  [RedPoint.MODULE_YEWAISHOULING_BOSS]: {
    gate: FunctionUnLockType.YEWAI,
    isOn() {
      // Without bossInfo, boss_id becomes 0 and the point is off; a boss_id of 1 does not light it
      // either.
      const { boss_id = 0, today_sweep_num } = GData.myUserInfoPool.bossInfo ?? {}
      return boss_id > 1 && today_sweep_num === 0
    },
  },
  /** The normal and the high group of stages count by themselves. */
  [RedPoint.MODULE_MAOXIAN_TIAOZHAN]: {
    gate: FunctionUnLockType.MAOXIAN,
    // Gives a count from 0 to 2, not a boolean. A group without data yields undefined and is
    // filtered out like one with no rewards.
    isOn: () =>
      [1, 2].filter(group => GData.myUserInfoPool.getStageDataByGroup(group)?.chapter_rewards.length).length,
  },

  [RedPoint.MODULE_VIP_GOUMAI]: {
    gate: FunctionUnLockType.VIP,
    // Only the first entry of the cost is looked at; a missing row or an empty cost keeps the
    // point off.
    isOn() {
      const [price] = vipRow()?.cost ?? []
      const { vipInfo } = GData.myUserInfoPool
      if (!price || !vipInfo) return false
      return GData.myBagInfoPool.checkItemEnough(price) && GServer.getCountDown(vipInfo.next_time) <= 0
    },
  },
  [RedPoint.MODULE_VIP_SHENGJI]: {
    gate: FunctionUnLockType.VIP,
    isOn() {
      const { vipInfo } = GData.myUserInfoPool
      return !!vipInfo && vipInfo.exp === vipRow()?.schedule && GServer.getCountDown(vipInfo.next_time) < 0
    },
  },
  [RedPoint.MODULE_VIP_JIASU]: {
    gate: FunctionUnLockType.VIP,
    // Needs a countdown that is still running, so this point and the purchase point above are
    // never lit together.
    isOn() {
      const { vipInfo } = GData.myUserInfoPool
      return !!vipInfo && GServer.getCountDown(vipInfo.next_time) > 0 && hasOne(configNumber('hourglass'))
    },
  },
}
