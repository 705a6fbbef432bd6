/*
 * Shows the bonus of the junior and the senior key side by side. The values are read when the
 * panel opens and don't follow later changes.
 */
import { ActZRKeyAttrPanelUI } from '#gen/ui/ActZRKey'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { Key } from './MyActZRDataPool'

/** The current bonuses of both keys. */
export class ActZRKeyAttrPanel extends PanelBase<ActZRKeyAttrPanelUI> {
  static view = ActZRKeyAttrPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    const { c1, lbl_low, lbl_high } = this.baseui
    const pool = GData.myActZRDataPool
    // Any level above 0 means that the player has the senior key.
    c1.page = pool.levelOf(Key.SENIOR) ? 1 : 0
    lbl_low.setVar('value', pool.bonusOf(Key.JUNIOR)).flushVars()
    // A key that the player lacks gives 0, as level 0 has no row.
    lbl_high.setVar('value', pool.bonusOf(Key.SENIOR)).flushVars()
  }
}
