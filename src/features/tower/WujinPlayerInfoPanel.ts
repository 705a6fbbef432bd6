import { WujinPlayerInfoPanelUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The hero's attributes in the tower, with all his trophies. */
export class WujinPlayerInfoPanel extends PanelBase<WujinPlayerInfoPanelUI> {
  static view = WujinPlayerInfoPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    this.baseui.nd_info.setInfo(GData.myWujinDataPool.getRoleAttr(), 0)
  }
}
