import { FairyTeamPanelUI } from '#gen/ui/Fairy'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The handbook with all teams of fairies. */
export class FairyTeamPanel extends PanelBase<FairyTeamPanelUI> {
  static view = FairyTeamPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_FAIRY_GET', this.refresh)
  }

  /** Scrolls to the first team that can be activated, as its red point may have led here. */
  override beforeAdd() {
    this.refresh()
    const pool = GData.myFairyDataPool
    this.baseui.ls_team.scrollTo(
      Math.max(
        0,
        pool.fairyTeamCfg.findIndex(team => pool.canActivate(team)),
      ),
    )
  }

  private refresh() {
    this.baseui.ls_team.show(GData.myFairyDataPool.fairyTeamCfg, (row, team) => row.setInfo(team))
  }
}
