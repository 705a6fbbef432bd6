/*
 * Fills one line of an attribute list with the name, the value and, where there is one, the value
 * on the next level.
 */
import { FuShiAttrCompUI } from '#gen/ui/FuShi'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** An attribute. `next` is its value on the next level. */
export class FuShiAttrComp extends FuShiAttrCompUI {
  setInfo(attribute: MyAttrData, next?: MyAttrData) {
    this.lbl_desc.text = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)!.attributename
    this.lbl_value.text = CommonFunction.fromatAttrValue(attribute)
    // Without next, as on a rune's last level, the label is only hidden and its text is left
    // alone.
    this.lbl_next.visible = !!next
    if (next) this.lbl_next.text = CommonFunction.fromatAttrValue(next)
  }
}
