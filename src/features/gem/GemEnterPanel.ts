/*
 * Draws attributes and a quality frame from the gem pool, on opening and again after each scheme
 * answer. It stores nothing itself, so a redraw needs no preparation. The button opens `GemPanel`
 * and closes this panel.
 */
import { GemEnterPanelUI } from '#gen/ui/Gem'
import { CommonFunction } from '../../common/CommonFunction'
import { framePicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'

/** The attributes from the gems of the current scheme, with a button that opens the board. */
export class GemEnterPanel extends PanelBase<GemEnterPanelUI> {
  static view = GemEnterPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_enter, this.enter)
    this.onEvent('EVENT_FANGAN_INFO', this.redraw)
  }

  override beforeAdd() {
    // The icon doesn't depend on the scheme, so it is set once per opening; `redraw` changes the
    // frame behind it.
    this.baseui.nd_icon.url = 'ui://Common/icon_baoshi4'
    this.redraw()
  }

  private redraw() {
    const attributes = GData.myGemDataPool.getGemAttrs()
    // Page 0 is for a scheme that yields no attributes.
    this.baseui.c1.page = attributes.length ? 1 : 0
    this.baseui.nd_bg.url = framePicture(GData.myGemDataPool.getIconQuality())
    this.baseui.ls_attr.show(attributes, (row, attribute) => {
      row.lbl_name.text = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)!.attributename
      row.lbl_value.text = CommonFunction.fromatAttrValue(attribute)
    })
  }

  private enter() {
    GView.showUI('GemPanel')
    this.removeSelf()
  }
}
