/*
 * Lists the kinds of refresh when the panel opens, and each row fills its own list of chances. The
 * rows come from the tables, so no event refreshes them.
 */
import { FairyRefreshInfoPanelUI } from '#gen/ui/Fairy'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The probability of each egg, by kind of refresh. */
export class FairyRefreshInfoPanel extends PanelBase<FairyRefreshInfoPanelUI> {
  static view = FairyRefreshInfoPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    this.baseui.ls_gailv.show(GData.myFairyDataPool.fairyRefreshCfg, (kind, row) => kind.setInfo(row))
  }
}
