import { FairyTipsPanelUI } from '#gen/ui/Fairy'
import { PanelBase } from '../../core/PanelBase'

/** Explains how fairies grow, or how they work. */
export class FairyTipsPanel extends PanelBase<FairyTipsPanelUI> {
  static view = FairyTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd(_param: unknown, page = 0) {
    this.baseui.c1.page = page
  }
}
