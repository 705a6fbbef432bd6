/*
 * Shows a fairy's icon, its name with quality, and two attribute lists taken straight from its
 * table row. Both lists are sorted by attribute id through a copy, so the row itself keeps its
 * order.
 */
import { TipsFairyPanelUI } from '#gen/ui/Common'
import { PanelBase } from '../../core/PanelBase'
import type { Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { sortedAttributes } from './rows/showAttribute'

/** Describes a kind of fairy. */
export class TipsFairyPanel extends PanelBase<TipsFairyPanelUI> {
  static view = TipsFairyPanelUI

  override beforeAdd(fairy: Row<'Fairy'>) {
    const { c1, nd_icon, lbl_name, ls_attr, ls_attr1 } = this.baseui
    nd_icon.setIcon(fairy)
    lbl_name
      .setVar('quality', CommonFunction.getQualityName(fairy.quality))
      .setVar('name', fairy.name)
      .flushVars()
    lbl_name.color = CommonFunction.getQualityColor(fairy.quality)
    ls_attr.show(sortedAttributes(fairy.attr), (row, attribute) => row.setInfo(attribute))
    ls_attr1.show(sortedAttributes(fairy.attr_2), (row, attribute) => row.setInfo(attribute))
    // Page 1 is for fairies with a second attribute list, page 0 for those without.
    c1.page = fairy.attr_2.length ? 1 : 0
  }
}
