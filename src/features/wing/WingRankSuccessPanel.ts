/*
 * Shows old and new stage and the changed attributes after a rank-up. Other celebrations are held
 * from the moment the panel is added until it is removed.
 */
import { WingRankSuccessPanelUI } from '#gen/ui/Wing'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { rankChanges, showChange, showStage, showWorn } from './wingTexts'

/** Celebrates a new rank. A tap outside closes it. */
export class WingRankSuccessPanel extends PanelBase<WingRankSuccessPanelUI> {
  static view = WingRankSuccessPanelUI

  override onAdded() {
    celebrations.hold(this)
  }

  override onRemoved() {
    celebrations.release(this)
  }

  override beforeAdd() {
    const { nd_old, nd_new, lbl_lvold, lbl_lvnew, ls_attr1 } = this.baseui
    const pool = GData.myWingDataPool
    const rank = pool.wingRank?.rank_new ?? 1
    // A new rank of 3 compares rows 2 and 3.
    const rankRow = (id: number) => GData.aaa.sWingsRankDataPool.getLine(id)
    showWorn(nd_old, nd_new)
    // The pool already has the new level, so the old stage is one level back.
    showStage(lbl_lvold, pool.levelRow(-1))
    showStage(lbl_lvnew, pool.levelRow())
    ls_attr1.show(rankChanges(rankRow(rank - 1), rankRow(rank)), (row, change) =>
      showChange(row, change.now, change.next),
    )
  }
}
