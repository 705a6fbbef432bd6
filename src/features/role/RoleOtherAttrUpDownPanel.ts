/*
 * Lists the player's attributes next to those that the caller passes for someone else, with both
 * names above.
 */
import { RoleOtherAttrUpDownPanelUI } from '#gen/ui/Role'
import { attrSupply } from '../../common/attributes'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import type { MyAttrData } from '../../tables'

interface Param {
  attr: readonly MyAttrData[]
  name: string
}

/** Compares the player's attributes with those of another player. */
export class RoleOtherAttrUpDownPanel extends PanelBase<RoleOtherAttrUpDownPanelUI> {
  static view = RoleOtherAttrUpDownPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd({ attr, name }: Param) {
    const { lbl_name1, lbl_name2, ls_attr } = this.baseui
    const others = attrSupply(attr)
    lbl_name1.text = GData.myUserInfoPool.name
    lbl_name2.text = name
    // Rows are paired by position: row 2 compares with others[2]. This works because both lists
    // come from attrSupply, so they must keep the same ids in the same order.
    ls_attr.show(GData.myRoleDataPool.getUserAllAttr(), (row, own, index) => row.setInfo(own, others[index]))
    ls_attr.scrollTo(0)
  }
}
