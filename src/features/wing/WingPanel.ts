/*
 * Shows the worn wings with their stage and the attributes they give in total, and leads to the
 * panels for upgrading and for changing skins. Everything displayed is read anew from the wing
 * data pool when the panel opens and whenever the wing info changes.
 */
import { WingPanelUI } from '#gen/ui/Wing'
import { getWingAttrsAll } from '../../common/attributes'
import { showAttribute } from '../../common/tips/rows/showAttribute'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { showSkinName, showStage, showWorn } from './wingTexts'

/** The player's wings, with all attributes that they give. */
export class WingPanel extends PanelBase<WingPanelUI> {
  static view = WingPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_WINGPANEL, this.baseui.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_shengji, this.enter)
    // This panel stays open below the skins, so a newly worn skin reaches it through the wing info
    // event.
    this.onTap(this.baseui.btn_genhuan, () => GView.showUI('WingChangeSkinPanel'))
    this.onEvent('EVENT_WING_INFO', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
    GRedPoint.check(RedPoint.MODULE_WINGPANEL)
  }

  /**
   * Unlike the button for skins, this one replaces the panel, which removes itself after opening
   * the next.
   */
  private enter() {
    GView.showUI('WingLevelPanel')
    this.removeSelf()
  }

  private refresh() {
    const { lbl_name, lbl_lv, nd_wingitem, ls_attr } = this.baseui
    const pool = GData.myWingDataPool
    showSkinName(lbl_name)
    showWorn(nd_wingitem)
    showStage(lbl_lv, pool.levelRow())
    // Before the wing info has arrived, the list is empty.
    const attributes = pool.wingInfo ? getWingAttrsAll(pool.wingInfo) : []
    ls_attr.show(attributes, (row, attribute) => showAttribute(attribute, row.lbl_desc, row.lbl_value))
  }
}
