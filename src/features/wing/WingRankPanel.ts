/*
 * Compares what the worn skin and the rank itself give now with what they give one rank higher. It
 * is filled once, as it opens, and doesn't follow later changes.
 */
import { WingRankPanelUI } from '#gen/ui/Wing'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { skinAttributes } from '../../tables'
import { rankChanges, showChange, showSkinName, showWorn } from './wingTexts'

/** The attributes of this rank and of the next one. */
export class WingRankPanel extends PanelBase<WingRankPanelUI> {
  static view = WingRankPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    const { c1, c2, lbl_name, nd_levelrank, nd_wingitem, ls_attr0, ls_attr1 } = this.baseui
    const pool = GData.myWingDataPool
    const skin = pool.wingInfo?.skin ?? 0
    const rank = pool.levelRow()?.rank ?? 1
    const nextRank = pool.rankRow(1)
    showSkinName(lbl_name)
    showWorn(nd_wingitem)
    nd_levelrank.setInfo()
    c1.page = skin ? 1 : 0
    c2.page = nextRank ? 1 : 0
    // In the last rank this is empty, so every `next[index]` below is undefined and the rows show
    // no next value.
    const next = nextRank ? skinAttributes(skin, rank + 1) : []
    // Skin 0 means that none is worn, so there are no skin attributes to list.
    ls_attr0.show(skin ? skinAttributes(skin, rank) : [], (row, attribute, index) =>
      showChange(row, attribute, next[index]),
    )
    ls_attr1.show(rankChanges(pool.rankRow(), nextRank), (row, change) =>
      showChange(row, change.now, change.next),
    )
  }
}
