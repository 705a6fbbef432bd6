import { ActKnightTipsPanelUI } from '#gen/ui/ActKnight'
import { PanelBase } from '../../core/PanelBase'

/** Explains how to reach ranks, and their benefits. */
export class ActKnightTipsPanel extends PanelBase<ActKnightTipsPanelUI> {
  static view = ActKnightTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }
}
