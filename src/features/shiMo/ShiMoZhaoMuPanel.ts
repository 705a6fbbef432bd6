/*
 * Presents the servitor passed in by the opener and asks the server to recruit him. beforeAdd
 * stores the parameter, and recruit takes the pool and the servitor's pid from it.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoZhaoMuPanelUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { type RecruitPool, ShiMoProxy } from './ShiMoProxy'

interface Param {
  zhaomuType: RecruitPool
  info: Servitor
}

/** A candidate, with a button to recruit him. */
export class ShiMoZhaoMuPanel extends PanelBase<ShiMoZhaoMuPanelUI> {
  static view = ShiMoZhaoMuPanelUI
  private param!: Param

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_zhaomu, this.recruit)
  }

  override beforeAdd(param: Param) {
    const { nd_title, nd_desc, nd_tianfu } = this.baseui
    this.param = param
    nd_title.setInfo(param.info)
    nd_title.btn_change.visible = false
    nd_desc.setInfo(param.info)
    nd_tianfu.setInfo(param.info)
  }

  private recruit() {
    const { zhaomuType, info } = this.param
    // A full bag ends the attempt here with a notice: nothing is sent, and the panel stays open so
    // that the player can close it himself.
    if (GData.myShiMoDataPool.isShiMoBagFull()) return void GFun.showMessageNotice(notices.servitorBagFull)
    this.closeAfter(ShiMoProxy.reqServitorRecruit(zhaomuType, info.pid))
  }
}
