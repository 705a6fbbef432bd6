/*
 * Switches between the view of the player's legion and the view for those without one. It opens
 * with the data already in the pool and requests fresh data, whose arrival triggers `refresh`
 * again.
 */
import { JunTuanPanelUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { JunTuanProxy } from './JunTuanProxy'

/** The player's legion. If he has none, shows the ways to join or found one. */
export class JunTuanPanel extends PanelBase<JunTuanPanelUI> {
  static view = JunTuanPanelUI

  override addListeners() {
    const { btn_close, nd_juntuanmain } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onEvent('EVENT_JUNTUAN_MYINFO', this.refresh)
    this.onEvent('EVENT_JUNTUAN_REWARD', () => nd_juntuanmain.showChests())
    this.onEvent('EVENT_JUNTUAN_REWARD_SHOW', (_, chest) => nd_juntuanmain.preview(chest))
  }

  override beforeAdd() {
    JunTuanProxy.reqMyLegion()
    // Chest ids start at 1, so 0 matches none of them.
    this.baseui.nd_juntuanmain.preview(0)
    this.refresh()
    // The timer keeps running whichever view is displayed, so the countdown needs no restart when
    // the player leaves his legion while the window is open.
    this.everySecond(() => this.baseui.nd_juntuaninit.showCooldown())
  }

  private refresh() {
    const { isJoinJunTuan } = GData.myJunTuanDataPool
    this.baseui.c1.page = isJoinJunTuan ? 1 : 0
    if (isJoinJunTuan) this.baseui.nd_juntuanmain.setInfo()
    else this.baseui.nd_juntuaninit.showCooldown()
  }
}
