/*
 * Holds the tab for levels and the tab for enchantments and decides which of them is filled. The
 * controller `c1` keeps the current page, and each change of it leads to `refresh`, which stops
 * whatever runs automatically and then fills the visible tab. The two components do the actual
 * work; they register their listeners through this panel and are stopped by it on removal.
 */
import { WingLevelPanelUI } from '#gen/ui/Wing'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

/**
 * The numbers are page positions of `c1`, so the order has to match the controller in the layout.
 */
enum Page {
  LEVEL,
  ENCHANT,
}

/** Upgrades the wings, with one tab for levels and ranks and one for enchantments. */
export class WingLevelPanel extends PanelBase<WingLevelPanelUI> {
  static view = WingLevelPanelUI

  override initView() {
    const { nd_level, nd_fuling, tab_shengji, tab_fuling } = this.baseui
    GRedPoint.show(RedPoint.MODULE_WING_LVUP, nd_level.btn_shengji.img_red)
    GRedPoint.show(RedPoint.MODULE_WING_LVUPTAB, tab_shengji.img_red)
    GRedPoint.show(RedPoint.MODULE_WING_FULING, nd_fuling.btn_fuling.img_red)
    GRedPoint.show(RedPoint.MODULE_WING_FULINGTAB, tab_fuling.img_red)
  }

  override addListeners() {
    const { btn_close, c1, tab_fuling, nd_level, nd_fuling } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(tab_fuling, this.openEnchanting)
    this.onChange(c1, this.refresh)
    this.onEvent('EVENT_FUNCTION_OPEN', this.showLock)
    nd_level.addListeners(this)
    nd_fuling.addListeners(this)
  }

  override beforeAdd() {
    GRedPoint.check(RedPoint.MODULE_WINGPANEL)
    this.baseui.c1.page = Page.LEVEL
    this.refresh()
  }

  /**
   * Ends the loops at once instead of at their next tick, and with them the hold on celebrations.
   */
  override beforeRemove() {
    this.stop()
  }

  /** Stops automatic steps and attempts. They cost something, so the player has to see them. */
  private stop() {
    this.baseui.nd_level.stop()
    this.baseui.nd_fuling.stop()
  }

  private openEnchanting() {
    // The page changes only in the callback. Until that is called, the player stays on the tab he
    // came from.
    GData.myUserInfoPool.checkFunctionUnlock(FunctionUnLockType.WINGFULING, () => {
      this.baseui.c1.page = Page.ENCHANT
    })
  }

  private showLock() {
    this.baseui.tab_fuling.grayed = !GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.WINGFULING)
  }

  private refresh() {
    const { c1, tab_fuling, nd_level, nd_fuling } = this.baseui
    // Comes before the new tab is filled, so that a loop from the other tab can't go on spending
    // out of sight.
    this.stop()
    this.showLock()
    tab_fuling.selected = c1.page === Page.ENCHANT
    // Opens on a slot that the player can pay for. If there is none, the negative `payableSlot`
    // becomes slot 0.
    if (c1.page === Page.LEVEL) nd_level.setInfo()
    else nd_fuling.setOutInfo(Math.max(0, GData.myWingDataPool.payableSlot))
  }
}
