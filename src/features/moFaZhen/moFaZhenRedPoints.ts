import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { loadSetting } from './autoSummonSetting'
import { speedUpItem } from './speedUpItem'

const { MOFAZHEN, AUTOZHAOHUAN } = FunctionUnLockType

/** Seconds until the next level is there; nothing before the server has told. */
const wait = () => GServer.getCountDown(GData.myMoFaZhenDataPool.mofazhenInfo.next_exp_time ?? Number.NaN)

export const moFaZhenRedPoints: RedPointChecks = {
  [RedPoint.MODULE_MOFAZHEN_GOUMAI]: {
    gate: MOFAZHEN,
    isOn() {
      const { row, isHighest } = GData.myMoFaZhenDataPool
      return wait() <= 0 && !isHighest && GData.myBagInfoPool.checkItemEnough(row.cost[0]!)
    },
  },
  [RedPoint.MODULE_MOFAZHEN_SHENJI]: {
    gate: MOFAZHEN,
    isOn() {
      const { row, mofazhenInfo, isHighest } = GData.myMoFaZhenDataPool
      return mofazhenInfo.exp === row.schedule && wait() <= 0 && !isHighest
    },
  },
  [RedPoint.MODULE_MOFAZHEN_JIASU]: {
    gate: MOFAZHEN,
    isOn: () => wait() > 0 && speedUpItem().held > 0,
  },
  /** More pieces at once have become possible, and the player has not looked yet. */
  [RedPoint.MODULE_AUTOSUMMON_COMBOBOX]: {
    gate: AUTOZHAOHUAN,
    isOn() {
      const { isMaxAutoNumOpen, mofazhenInfo } = GData.myMoFaZhenDataPool
      const { summonnum = 0 } = loadSetting()
      const needed = GData.aaa.sAutoDataPool.getLine(4)!.param2[summonnum - 1]?.[0]
      return !isMaxAutoNumOpen && needed !== undefined && needed <= (mofazhenInfo.level ?? 0)
    },
  },
}
