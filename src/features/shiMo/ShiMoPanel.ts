/*
 * Switches between the two tabs and fills the one that becomes visible. Both components register
 * their listeners through this panel, but their timers are stopped separately when the listeners
 * go.
 */
import { ShiMoPanelUI } from '#gen/ui/ShiMo'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'

/** One tab for the team and the servitors at rest, one for the candidates. */
export class ShiMoPanel extends PanelBase<ShiMoPanelUI> {
  static view = ShiMoPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_SHIMO_ZHAOMU, this.baseui.img_red)
  }

  override addListeners() {
    const { btn_close, c1, nd_opt, nd_get } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onChange(c1, this.showTab)
    nd_opt.addListeners(this)
    nd_get.addListeners(this)
  }

  override removeListeners() {
    super.removeListeners()
    this.baseui.nd_opt.stopTimer()
    this.baseui.nd_get.stopTimer()
  }

  override beforeAdd() {
    // Leaves the first tab before choosing it, so that 0 counts as a change even if the panel was
    // last closed on that tab. `showTab` does nothing for -1.
    this.baseui.c1.page = -1
    this.baseui.c1.page = 0
    GRedPoint.check(RedPoint.MODULE_SHIMOPANEL)
  }

  private showTab() {
    const { c1, nd_opt, nd_get } = this.baseui
    if (c1.page === 0) nd_opt.setInfo()
    if (c1.page === 1) nd_get.setInfo()
  }
}
