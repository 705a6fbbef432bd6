import { timedLevelPoints } from '../../common/timedLevel/timedLevel'
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { loadSetting } from './autoSummonSetting'

const { MOFAZHEN, AUTOZHAOHUAN } = FunctionUnLockType

/** Nothing before the server has told. */
const level = () => {
  const { mofazhenInfo, timedLevel } = GData.myMoFaZhenDataPool
  return mofazhenInfo.level ? timedLevel : undefined
}
const { pay, raise, speedUp } = timedLevelPoints(level, MOFAZHEN)

export const moFaZhenRedPoints: RedPointChecks = {
  [RedPoint.MODULE_MOFAZHEN_GOUMAI]: pay,
  [RedPoint.MODULE_MOFAZHEN_SHENJI]: raise,
  [RedPoint.MODULE_MOFAZHEN_JIASU]: speedUp,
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
