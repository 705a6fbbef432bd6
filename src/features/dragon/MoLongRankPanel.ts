/*
 * Shows two rankings from the data pool, each as a list plus the player's own row. Opening the
 * panel draws what the pool already holds and asks the server for both rankings. Each answer is
 * stored in the pool first and then arrives here as an event that redraws its half.
 */
import { MoLongRankPanelUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { MoLongProxy } from './MoLongProxy'

/** The ranking of players and that of legions. */
export class MoLongRankPanel extends PanelBase<MoLongRankPanelUI> {
  static view = MoLongRankPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_MOLONG_PERSONAL_RANK', this.showPlayers)
    this.onEvent('EVENT_MOLONG_LEGION_RANK', this.showLegions)
  }

  override beforeAdd(_: unknown, page = 0) {
    this.baseui.c1.page = page
    MoLongProxy.reqLegionBossRank()
    MoLongProxy.reqLegionBossLegionRank()
    this.showPlayers()
    this.showLegions()
  }

  private showPlayers() {
    const ranking = GData.myMoLongDataPool.molongBossPersonalRank
    this.baseui.ls_personal.show(ranking?.rank_list ?? [], (row, role) => row.setInfo(role))
    // The own row stays hidden until a ranking has arrived. After that it shows even without a
    // rank, as its setInfo then switches to the unranked page.
    this.baseui.nd_personal.visible = !!ranking
    this.baseui.nd_personal.setInfo(ranking?.my_rank)
  }

  private showLegions() {
    const ranking = GData.myMoLongDataPool.molongBossLegionRank
    this.baseui.ls_legion.show(ranking?.rank_list ?? [], (row, data) => row.setInfo(data))
    this.baseui.nd_legion.visible = !!ranking
    this.baseui.nd_legion.setInfo(ranking?.my_rank)
  }
}
