import { RoleAttrTipsPanelUI } from '#gen/ui/Role'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

const help = 10007

/** What the attributes are about. */
export class RoleAttrTipsPanel extends PanelBase<RoleAttrTipsPanelUI> {
  static view = RoleAttrTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    this.baseui.lbl_tips.markup = GData.aaa.sDescriptionDataPool.getLine(help)?.notice ?? ''
  }
}
