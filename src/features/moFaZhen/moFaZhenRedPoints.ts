import { timedLevelPoints } from '../../common/timedLevel/timedLevel'
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { loadSetting } from './autoSummonSetting'

const { MOFAZHEN, AUTOZHAOHUAN } = FunctionUnLockType

/** Undefined until the server has sent the level. */
const level = () => {
  const { mofazhenInfo, timedLevel } = GData.myMoFaZhenDataPool
  return mofazhenInfo.level ? timedLevel : undefined
}
const { pay, raise, speedUp } = timedLevelPoints(level, MOFAZHEN)

export const moFaZhenRedPoints: RedPointChecks = {
  [RedPoint.MODULE_MOFAZHEN_GOUMAI]: pay,
  [RedPoint.MODULE_MOFAZHEN_SHENJI]: raise,
  [RedPoint.MODULE_MOFAZHEN_JIASU]: speedUp,
  /** The player can summon more pieces at once than before, and hasn't looked at the choices yet. */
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
