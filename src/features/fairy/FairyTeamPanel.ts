import { FairyTeamPanelUI } from '#gen/ui/Fairy'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The handbook: who belongs together. */
export class FairyTeamPanel extends PanelBase<FairyTeamPanelUI> {
  static view = FairyTeamPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_FAIRY_GET', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    this.baseui.ls_team.show(GData.myFairyDataPool.fairyTeamCfg, (row, team) => row.setInfo(team))
  }
}
