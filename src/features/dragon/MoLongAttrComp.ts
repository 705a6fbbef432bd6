/*
 * Shows an attribute's name from the table beside its formatted value. The id must have a row
 * there, as a missing one would throw.
 */
import { MoLongAttrCompUI } from '#gen/ui/MoLong'
import { fromatAttrValue } from '../../common/attributeTexts'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** An attribute of the dragon. */
export class MoLongAttrComp extends MoLongAttrCompUI {
  setInfo(attr: MyAttrData) {
    this.lbl_name.text = GData.aaa.sBasicAttributeDataPool.getLine(attr.id)!.attributename
    this.lbl_value.text = fromatAttrValue(attr)
  }
}
