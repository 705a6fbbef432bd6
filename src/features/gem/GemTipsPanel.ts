/*
 * Shows a fixed view, with a close button as its only control.
 */
import { GemTipsPanelUI } from '#gen/ui/Gem'
import { PanelBase } from '../../core/PanelBase'

/** How gems work. */
export class GemTipsPanel extends PanelBase<GemTipsPanelUI> {
  static view = GemTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }
}
