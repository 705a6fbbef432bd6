import { ActKnightTipsPanelUI } from '#gen/ui/ActKnight'
import { PanelBase } from '../../core/PanelBase'

/** How ranks are won, and what they bring. */
export class ActKnightTipsPanel extends PanelBase<ActKnightTipsPanelUI> {
  static view = ActKnightTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }
}
