/*
 * Shows the summed tool attributes, read from the treasure pool once at each opening, with a
 * button that opens the help text.
 */
import { TreasureToolAttrInfoPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'

/** Key of a `Description` row. */
const help = 10015

/** Lists the total attributes of all tools. */
export class TreasureToolAttrInfoPanel extends PanelBase<TreasureToolAttrInfoPanelUI> {
  static view = TreasureToolAttrInfoPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: help }))
  }

  override beforeAdd() {
    // No event redraws this list, so a change while it is open appears at the next opening.
    this.baseui.ls_attr.show(GData.myTreasureDataPool.getToolAttr(), (row, attribute) =>
      row.setTool(attribute),
    )
  }
}
