/*
 * Draws the ranking that the pool already holds and requests a new one at each opening; the
 * refresh event then redraws it.
 */
import { FYYWRankPanelUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { FYYWProxy } from './FYYWProxy'

/** The ranking of players by the highest floor they have ever reached. */
export class FYYWRankPanel extends PanelBase<FYYWRankPanelUI> {
  static view = FYYWRankPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_SEALRANK_REFRESH', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    FYYWProxy.reqSealRank()
  }

  private refresh() {
    const { ls_role, nd_myrank } = this.baseui
    const { rankData } = GData.myFYYWDataPool
    ls_role.show(rankData?.rank_list ?? [], (row, role) => row.setInfo(role))
    // Without ranking data the player's own row is hidden; with it, a missing `my_rank` shows as
    // unranked.
    nd_myrank.visible = !!rankData
    nd_myrank.setInfo(rankData?.my_rank)
  }
}
