/*
 * Shows an attribute's short name, description and value, with page 1 of `c2` for a cloned piece
 * and page 0 otherwise.
 */
import { TipsAttrDescCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'
import { attributeRow } from './showAttribute'

/** An additional attribute with its description. A clone adds its own value. */
export class TipsAttrDescComp extends TipsAttrDescCompUI {
  setInfo(attribute: MyAttrData, clone?: MyAttrData | null) {
    const row = attributeRow(attribute.id)
    const value = CommonFunction.fromatAttrValue(attribute)
    this.c2.page = clone ? 1 : 0
    this.lbl_attr.setVar('name', row?.short_name ?? '').flushVars()
    this.lbl_desc.markup = row?.desc2 ?? ''
    // Each page has its own value label, so only one is filled. Values formatted as 10 and 5 read
    // `10+5`.
    if (clone)
      this.lbl_valuex.setVar('value', `${value}+${CommonFunction.fromatAttrValue(clone)}`).flushVars()
    else this.lbl_value.setVar('value', value).flushVars()
  }
}
