/*
 * Shows the notice of one `Description` row without its title, scrolled to the top. A missing row
 * gives an empty text, and the close button removes the panel.
 */
import { TipsPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** A short help text. */
export class TipsPanel extends PanelBase<TipsPanelUI> {
  static view = TipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  /** Key of a `Description` row. */
  override beforeAdd(id: number) {
    const { lbl_tips } = this.baseui
    lbl_tips.markup = GData.aaa.sDescriptionDataPool.getLine(id)?.notice ?? ''
    lbl_tips.element.scrollTop = 0
  }
}
