/*
 * Shows the names and attributes of the old and new rank from the `RankChange` it is opened with,
 * and closes on a tap anywhere. From `onAdded` to `onRemoved` it holds back other celebrations;
 * without the release they would stay held.
 */
import { ActKnightUpPanelUI } from '#gen/ui/ActKnight'
import { celebrations } from '../../common/rewards/celebrations'
import { PanelBase } from '../../core/PanelBase'
import type { RankChange } from './MyActKnightDataPool'

/** Celebrates a promotion. */
export class ActKnightUpPanel extends PanelBase<ActKnightUpPanelUI> {
  static view = ActKnightUpPanelUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  /** The hero's new power is shown after the player has closed this panel. */
  override onAdded() {
    celebrations.hold(this)
  }

  override onRemoved() {
    celebrations.release(this)
  }

  override beforeAdd({ before, after }: RankChange) {
    const { img_title, lbl_pre, lbl_next, ls_attr } = this.baseui
    img_title.setInfo(after.title)
    lbl_pre.text = before.name
    lbl_next.text = after.name
    // The old rank decides the lines, so an attribute found only on the new one is not listed.
    ls_attr.show(before.attr, (line, attribute, index) => line.setInfo(attribute, after.attr[index]))
  }
}
