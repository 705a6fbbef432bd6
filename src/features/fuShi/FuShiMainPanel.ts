/*
 * Hosts the rune page and the bond page and keeps the visible one up to date. Controller c1 holds
 * the current page; a switch, a rune event or a change of resources leads to redraw, which fills
 * just that page. The hidden page may therefore be out of date until the player switches to it.
 */
import { FuShiMainPanelUI } from '#gen/ui/FuShi'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'

/** Key of a `Description` row. */
const help = 10006

/** All runes with their slots. The second page shows their bonds. */
export class FuShiMainPanel extends PanelBase<FuShiMainPanelUI> {
  static view = FuShiMainPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_FUSHI_TAP, this.baseui.btn_tap.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_info, () => GModule.openPanel('Common', 'TipsPanel', { param: help }))
    this.onChange(this.baseui.c1, this.redraw)
    this.onEvent('EVENT_FUSHI_INFO', this.redraw)
    this.onEvent('EVENT_FUSHI_EQUIPED', this.redraw)
    this.onEvent('EVENT_FUSHI_COMBOUPDATE', this.redraw)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.redraw)
  }

  override beforeAdd() {
    // The panel opens on the rune page, whichever page was left open before. The page must be set
    // before redraw, which reads it.
    this.baseui.c1.page = 0
    this.redraw()
  }

  private redraw() {
    if (this.baseui.c1.page) this.baseui.nd_jiban.setInfo()
    else this.baseui.nd_main.setInfo()
    // Resources and runes may have changed, so the red points are checked with each redraw.
    GRedPoint.check(RedPoint.MODULE_FUSHI)
  }
}
