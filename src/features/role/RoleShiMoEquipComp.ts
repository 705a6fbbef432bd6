/*
 * Draws one servitor with its quality background, level and figure, or switches to the empty page.
 * The servitor is kept from `setInfo` so that a later tap can open the detail panel for it.
 */
import type { Servitor } from '#gen/proto'
import { RoleShiMoEquipCompUI } from '#gen/ui/Role'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'

/** A servitor of another player's team, or an empty place. */
export class RoleShiMoEquipComp extends RoleShiMoEquipCompUI {
  private servitor?: Servitor
  private look?: ShiMoSkinAdapter

  override onCreate() {
    this.on('tap', this.onClickShiMoEquipComp, this)
  }

  setInfo(servitor?: Servitor) {
    this.servitor = servitor
    this.c1.page = servitor ? 0 : 1
    // An empty place keeps its old label and figure and relies on page 1; a tap does nothing, as
    // `servitor` is now undefined.
    if (!servitor) return
    const { quality = 0 } = GData.aaa.sServitorDataPool.getLine(servitor.conf_id) ?? {}
    this.img_bg.url = `ui://ShiMo/mianban_taizi${quality}`
    this.lbl_level.setVar('value', servitor.level).flushVars()
    // The adapter is created for the first servitor and then reused, so redrawing doesn't stack
    // figures in `nd_skin`.
    if (!this.look) {
      this.look = new ShiMoSkinAdapter()
      this.nd_skin.addChild(this.look.rootNode)
    }
    this.look.setSkin(servitor.skin)
  }

  private onClickShiMoEquipComp() {
    if (this.servitor)
      GModule.openPanel('ShiMo', 'ShiMoUsePanel', { param: { data: this.servitor, idx: 1, role: 1 } })
  }
}
