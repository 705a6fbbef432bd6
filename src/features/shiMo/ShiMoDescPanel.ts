/*
 * Needs no data when it opens; its one listener ties the close button to `removeSelf`.
 */
import { ShiMoDescPanelUI } from '#gen/ui/ShiMo'
import { PanelBase } from '../../core/PanelBase'

/** Explains how recruiting works. */
export class ShiMoDescPanel extends PanelBase<ShiMoDescPanelUI> {
  static view = ShiMoDescPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }
}
