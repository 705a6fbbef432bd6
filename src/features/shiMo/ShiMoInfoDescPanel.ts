/*
 * Fills three pairs of title and text from the `Description` table each time it opens, and closes
 * by its button.
 */
import { ShiMoInfoDescPanelUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Key of the first of three `Description` rows. */
const firstText = 10002

/** Explains what servitors are good for. */
export class ShiMoInfoDescPanel extends PanelBase<ShiMoInfoDescPanelUI> {
  static view = ShiMoInfoDescPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    const { lbl_title0, lbl_desc0, lbl_title1, lbl_desc1, lbl_title2, lbl_desc2 } = this.baseui
    const labels = [
      [lbl_title0, lbl_desc0],
      [lbl_title1, lbl_desc1],
      [lbl_title2, lbl_desc2],
    ] as const
    for (const [index, [title, text]] of labels.entries()) {
      // Reads rows 10002, 10003 and 10004. All three must exist, and `notice` may contain markup
      // while `title` is plain text.
      const row = GData.aaa.sDescriptionDataPool.getLine(firstText + index)!
      title.text = row.title
      text.markup = row.notice
    }
  }
}
