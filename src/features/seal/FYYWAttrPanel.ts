/*
 * Lists the attributes in the player's seal data, sorted by id, or switches to an empty page if
 * there are none. The list is drawn before the panel is added and again on each
 * `EVENT_SEALINFO_REFRESH`, so it follows changes while the panel is open.
 */
import { FYYWAttrPanelUI } from '#gen/ui/FYYW'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { sealStrength } from '../../tables'

/** The attributes that the player has won from minions in this period. */
export class FYYWAttrPanel extends PanelBase<FYYWAttrPanelUI> {
  static view = FYYWAttrPanelUI

  override initView() {
    // The label gets a hundredth of the constant: 150 would be shown as 1.5.
    this.baseui.lbl_more.setVar('value', sealStrength / 100).flushVars()
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_SEALINFO_REFRESH', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    const attributes = MsgStructAdapter.getMyAttrDatas(GData.myFYYWDataPool.sealInfo.attr)
    this.baseui.c1.page = attributes.length ? 0 : 1
    this.baseui.ls_attr.show(
      attributes.sort((a, b) => a.id - b.id),
      ({ lbl_name, lbl_attr }, attribute) => {
        // Needs a table row for each attribute id that the server sends; without one, reading the
        // name would throw.
        const row = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)!
        lbl_name.setVar('name', row.attributename).flushVars()
        lbl_attr.setVar('value', `+${CommonFunction.fromatAttrValue(attribute)}`).flushVars()
      },
    )
  }
}
