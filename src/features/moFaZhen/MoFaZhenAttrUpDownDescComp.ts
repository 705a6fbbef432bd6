/*
 * Fills one attribute row and sets its page by comparing the value with that of the other piece,
 * which may be missing. An attribute without a table row gets an empty description.
 */
import { MoFaZhenAttrUpDownDescCompUI } from '#gen/ui/MoFaZhen'
import { compare } from '../../common/tips/rows/compare'
import { attributeRow, showAttribute } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

/** An extra attribute, with a description of its effect. */
export class MoFaZhenAttrUpDownDescComp extends MoFaZhenAttrUpDownDescCompUI {
  setExtraInfo(attribute: MyAttrData, other?: MyAttrData) {
    showAttribute(attribute, this.lbl_attr)
    this.lbl_desc.setVar('value', attributeRow(attribute.id)?.desc2 ?? '').flushVars()
    this.c1.page = compare(attribute.value, other?.value)
  }
}
