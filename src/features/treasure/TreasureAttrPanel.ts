/*
 * Redraws the complete list on opening and whenever the house or handbook changes, because the
 * pool computes the total afresh on each read.
 */
import { TreasureAttrPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The total attributes that the treasure house and the handbook give the hero. */
export class TreasureAttrPanel extends PanelBase<TreasureAttrPanelUI> {
  static view = TreasureAttrPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_TREASUREARTIFACT_SET', this.showAttributes)
    this.onEvent('EVENT_TREASUREARTIFACT_REMOVE', this.showAttributes)
    this.onEvent('EVENT_TREASUREBOOK_REFRESH', this.showAttributes)
  }

  override beforeAdd() {
    this.showAttributes()
  }

  private showAttributes() {
    const total = GData.myTreasureDataPool.TreasureAttrTotal
    // Without a second argument setArtifact uses 10,000, a factor of 1, so the totals appear
    // unscaled.
    this.baseui.ls_attr.show(total, (row, attribute) => row.setArtifact(attribute))
    this.baseui.c1.page = total.length ? 0 : 1
  }
}
