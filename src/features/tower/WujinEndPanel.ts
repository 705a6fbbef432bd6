import { WujinEndPanelUI } from '#gen/ui/Wujin'
import { GEvent } from '../../core/GEvent'
import { PanelBase } from '../../core/PanelBase'
import { WujinProxy } from './WujinProxy'

/** Asks whether to end the climb. */
export class WujinEndPanel extends PanelBase<WujinEndPanelUI> {
  static view = WujinEndPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_cancel, this.removeSelf)
    this.onSureTap(this.baseui.btn_confin, this.end)
  }

  /** Ends the climb. Trophies that are still on offer are declined. */
  private end() {
    WujinProxy.reqEndlessTrophyChoice(0)
    WujinProxy.reqEndlessReset()
    GEvent.dispatch('EVENT_WUJIN_RESET')
    this.removeSelf()
  }
}
