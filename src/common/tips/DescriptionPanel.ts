/*
 * Fills a panel with the title and notice of one `Description` row. If the row is missing both
 * texts are empty, and the text area is scrolled back to its top.
 */
import { DescriptionPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The rules of a feature. */
export class DescriptionPanel extends PanelBase<DescriptionPanelUI> {
  static view = DescriptionPanelUI

  /** Key of a `Description` row. */
  override beforeAdd(id: number) {
    const row = GData.aaa.sDescriptionDataPool.getLine(id)
    const { lbl_title, nd_desc } = this.baseui
    lbl_title.markup = row?.title ?? ''
    nd_desc.lbl_desc.markup = row?.notice ?? ''
    nd_desc.element.scrollTop = 0
  }
}
