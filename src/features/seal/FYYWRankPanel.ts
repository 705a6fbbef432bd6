import { FYYWRankPanelUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { FYYWProxy } from './FYYWProxy'

/** Who has come how high, ever. */
export class FYYWRankPanel extends PanelBase<FYYWRankPanelUI> {
  static view = FYYWRankPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_SEALRANK_REFRESH', this.refreshUI)
  }

  override beforeAdd() {
    this.refreshUI()
    FYYWProxy.reqSealRank()
  }

  private refreshUI() {
    const { rank_list = [], my_rank } = GData.myFYYWDataPool.rankData ?? {}
    this.baseui.ls_role.show(rank_list, (row, role) => row.setInfo(role))
    this.baseui.nd_myrank.setInfo(my_rank)
  }
}
