import { WingLevelRankInfoCompUI } from '#gen/ui/Wing'
import { GData } from '../../core/GData'
import { showStage } from './wingTexts'

/** Rank and level, and how many levels are left until the next rank, if there is one. */
export class WingLevelRankInfoComp extends WingLevelRankInfoCompUI {
  setInfo() {
    const pool = GData.myWingDataPool
    const left = (pool.rankRow()?.level_max ?? 0) - (pool.wingInfo?.level ?? 0) + 1
    showStage(this.lbl_level, pool.levelRow())
    this.lbl_leveldesc.visible = !!pool.rankRow(1)
    this.lbl_leveldesc.setVar('value', left).flushVars()
  }
}
