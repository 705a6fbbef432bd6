import { ActZRZLPanelUI } from '#gen/ui/ActZRZL'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Lists the features that the player will unlock, with a gift for each unlocked one. */
export class ActZRZLPanel extends PanelBase<ActZRZLPanelUI> {
  static view = ActZRZLPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_ACTZRZL_UPDATE', this.refresh)
    this.onEvent('EVENT_FUNCTION_OPEN', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    this.baseui.ls_item.scrollTo(0)
  }

  private refresh() {
    this.baseui.ls_item.show(GData.myJourneyDataPool.stops, (line, { row, state }) =>
      line.setInfo(row, state),
    )
  }
}
