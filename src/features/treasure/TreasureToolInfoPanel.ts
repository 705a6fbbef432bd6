/*
 * Lists the name and description of each row in the attribute table. The text comes from the table
 * alone, so nothing here depends on the player's progress.
 */
import { TreasureToolInfoPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Explains each attribute that helps with the hunt. */
export class TreasureToolInfoPanel extends PanelBase<TreasureToolInfoPanelUI> {
  static view = TreasureToolInfoPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    this.baseui.ls_attr.show(GData.aaa.sTreasureAttrDataPool.getLines(), (row, { name, desc }) => {
      row.lbl_name.text = name
      row.lbl_desc.text = desc
    })
  }
}
