/*
 * Takes the keys of the timers and panels when it opens, and again on a tap of the refresh button.
 * Between these moments the lists stand still, so a timer that has ended since may still be
 * listed.
 */
import { type DebugLogCompUI, DebugPerPanelUI } from '#gen/ui/Common'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'

const showKey = (row: DebugLogCompUI, key: string) => {
  row.lbl_desc.text = key
}

/** Lists the client's running named timers and the panels that it has created. */
export class DebugPerPanel extends PanelBase<DebugPerPanelUI> {
  static view = DebugPerPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_reflash, this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    this.baseui.ls_timer.show(GTime.getAllTimerKey(), showKey)
    this.baseui.ls_log.show(GView.getAllPanelKey(), showKey)
  }
}
