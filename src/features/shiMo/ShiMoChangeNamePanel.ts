/*
 * Lets the player give a servitor a name for a price. The `pid` passed on opening is kept until
 * the confirm button sends it with the text.
 */
import { ShiMoChangeNamePanelUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { configItem } from '../../tables'
import { ShiMoProxy } from './ShiMoProxy'

export class ShiMoChangeNamePanel extends PanelBase<ShiMoChangeNamePanelUI> {
  static view = ShiMoChangeNamePanelUI
  private pid = 0

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancel, this.removeSelf)
    this.onTap(btn_confirm, this.rename)
  }

  override beforeAdd(pid: number) {
    this.pid = pid
    this.baseui.input_feild.text = ''
    this.baseui.nd_res0.setInfoItem(configItem('servitorRenaming'))
  }

  private rename() {
    const { input_feild } = this.baseui
    const cost = configItem('servitorRenaming')
    // The price is checked on each tap. If the player can't pay, he is shown where to get the
    // item, no request goes out and the panel stays open.
    if (!GData.myBagInfoPool.checkItemEnough(cost)) return void GFun.showGetWay(cost)
    this.closeAfter(ShiMoProxy.reqServitorRename(this.pid, input_feild.text))
  }
}
