/*
 * Shows two lists from the treasure pool, one for artifacts and one for the handbook, and redraws
 * both whenever an artifact is set or removed or the handbook changes. The button opens the main
 * hunt screen and closes this panel.
 */
import { TreasurePanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'

/** The attributes that the hunt has given the hero so far, and a button to enter it. */
export class TreasurePanel extends PanelBase<TreasurePanelUI> {
  static view = TreasurePanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_enter, () => {
      GView.showUI('TreasureMainPanel')
      this.removeSelf()
    })
    this.onEvent('EVENT_TREASUREARTIFACT_SET', this.showAttributes)
    this.onEvent('EVENT_TREASUREARTIFACT_REMOVE', this.showAttributes)
    this.onEvent('EVENT_TREASUREBOOK_REFRESH', this.showAttributes)
  }

  override beforeAdd() {
    this.showAttributes()
  }

  private showAttributes() {
    const { artifactAttrs, bookAttrs } = GData.myTreasureDataPool
    const { c1, c2, ls_artifactattr, ls_artifactbook } = this.baseui
    ls_artifactattr.show(artifactAttrs, (row, attribute) => row.setArtifact(attribute))
    ls_artifactbook.show(bookAttrs, (row, attribute) => row.setBonus(attribute))
    // Each list has its own controller, with page 1 for an empty list, so one can be empty while
    // the other has rows.
    c1.page = artifactAttrs.length ? 0 : 1
    c2.page = bookAttrs.length ? 0 : 1
  }
}
