/*
 * Shows an attribute's name, value and description, and appends an added value if one is passed.
 */
import { TipsFairyAttrDescCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'
import { attributeRow, showAttribute } from './showAttribute'

/** An additional attribute of a fairy with its description. */
export class TipsFairyAttrDescComp extends TipsFairyAttrDescCompUI {
  setInfo(attribute: MyAttrData, added?: MyAttrData | null) {
    showAttribute(attribute, this.lbl_attr, this.lbl_value)
    this.lbl_desc.markup = attributeRow(attribute.id)?.desc2 ?? ''
    this.c2.page = added ? 1 : 0
    // Has to follow `showAttribute`, which writes the value this is appended to.
    if (added) this.lbl_value.text += `+${CommonFunction.fromatAttrValue(added)}`
  }
}
