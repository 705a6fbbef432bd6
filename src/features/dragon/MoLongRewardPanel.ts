/*
 * Lists the rewards by rank for the tab that c1 selects, together with the band that the player's
 * own rank falls into. A change of tab and both ranking events lead to the same refresh, which
 * fills only the selected tab. The panel requests no ranking itself, so the own row relies on what
 * the pool holds or receives meanwhile.
 */
import { MoLongRewardPanelUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { RewardKind } from './MoLongRankRewardComp'

/** The rewards for ranks, which are paid when the dragon leaves. */
export class MoLongRewardPanel extends PanelBase<MoLongRewardPanelUI> {
  static view = MoLongRewardPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onChange(this.baseui.c1, this.refresh)
    this.onEvent('EVENT_MOLONG_PERSONAL_RANK', this.refresh)
    this.onEvent('EVENT_MOLONG_LEGION_RANK', this.refresh)
  }

  override beforeAdd() {
    this.baseui.c1.page = 0
    this.refresh()
  }

  private refresh() {
    const { c1, ls_rankpersonal, nd_personal, ls_ranklegion, nd_legion } = this.baseui
    const pool = GData.myMoLongDataPool
    const bands = pool.getRankRewardList()
    if (c1.page === RewardKind.personal) {
      ls_rankpersonal.show(bands, (row, band) => row.setInfo(band, RewardKind.personal))
      // Without a ranking or a rank, the pool looks up rank 0; the row accepts an undefined band.
      nd_personal.setInfo(pool.getMyRankRewardInfoPersonal(), RewardKind.personal)
    } else {
      ls_ranklegion.show(bands, (row, band) => row.setInfo(band, RewardKind.legion))
      nd_legion.setInfo(pool.getMyRankRewardInfoLegion(), RewardKind.legion)
    }
  }
}
