/*
 * Shows another player's fairy and two attribute lists from the data block that the caller passes
 * in. The fairy's own attributes keep the order of the message, while those of the handbook are
 * sorted.
 */
import type { RoleOfflineData } from '#gen/proto'
import { RoleOtherFairyPanelUI } from '#gen/ui/Role'
import { sortedAttributes } from '../../common/tips/rows/showAttribute'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { fairyGrade } from '../../tables'

/** Another player's fairy, and the attributes from his fairy handbook. */
export class RoleOtherFairyPanel extends PanelBase<RoleOtherFairyPanelUI> {
  static view = RoleOtherFairyPanelUI

  /**
   * The parameters are read by position: [7, 2] means fairy 7 at rank 2 and level 0, and an empty
   * array means no fairy.
   */
  override beforeAdd({ params: [id, rank = 0, level = 0], attr_base, attr_addon }: RoleOfflineData) {
    const { c1, c2, nd_fairyicon, lbl_fairy, lbl_level, ls_fairyattr, ls_fairybook } = this.baseui
    const fairy = id ? GData.aaa.sFairyDataPool.getLine(id) : null
    c1.page = fairy ? 0 : 1
    c2.page = attr_addon.length ? 0 : 1
    // The icon and labels are left alone without a fairy; c1 has switched the page instead.
    if (fairy) {
      nd_fairyicon.setIcon(fairy)
      lbl_fairy.setVar('value', fairy.name).flushVars()
      lbl_level.setVar('rank', rank).setVar('grade', fairyGrade({ level, rank })).flushVars()
    }
    ls_fairyattr.show(MsgStructAdapter.getMyAttrDatas(attr_base), (row, attribute) => row.setInfo(attribute))
    const book = sortedAttributes(MsgStructAdapter.getMyAttrDatas(attr_addon))
    ls_fairybook.show(book, (row, attribute) => row.setInfo(attribute))
  }
}
