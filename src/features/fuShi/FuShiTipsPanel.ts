import { FuShiTipsPanelUI } from '#gen/ui/FuShi'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** How runes work. */
export class FuShiTipsPanel extends PanelBase<FuShiTipsPanelUI> {
  static view = FuShiTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    this.baseui.lbl_tips.markup = GData.aaa.sDescriptionDataPool.getLine(10006)!.notice
  }
}
