/*
 * Fills two attribute lists from another player's data block, one from `attr_base` and one from
 * `attr_addon`. Both go through the same conversion and sorting before their rows are drawn.
 */
import type { RoleOfflineData } from '#gen/proto'
import { RoleOtherTreasurePanelUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { sortedAttributes } from '../../common/tips/rows/showAttribute'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'

/** The attributes that another player gets from his treasures and their bonds. */
export class RoleOtherTreasurePanel extends PanelBase<RoleOtherTreasurePanelUI> {
  static view = RoleOtherTreasurePanelUI

  override beforeAdd({ attr_base, attr_addon }: RoleOfflineData) {
    const { c1, c2, ls_artifactattr, ls_artifactbook } = this.baseui
    // Each half switches on its own: with treasure attributes but no bond attributes, `c1` gets
    // page 0 and `c2` gets page 1.
    c1.page = attr_base.length ? 0 : 1
    c2.page = attr_addon.length ? 0 : 1
    const treasures = sortedAttributes(MsgStructAdapter.getMyAttrDatas(attr_base))
    ls_artifactattr.show(treasures, (row, attribute) =>
      row.setInfo(attribute, CommonFunction.fromatTreasureAttrValue(attribute)),
    )
    const bonds = sortedAttributes(MsgStructAdapter.getMyAttrDatas(attr_addon))
    ls_artifactbook.show(bonds, (row, attribute) => row.setInfo(attribute))
  }
}
