import { WingChangeSkinAttrCompUI } from '#gen/ui/Wing'
import { CommonFunction } from '../../common/CommonFunction'
import { attributeRow } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

/** An attribute of a skin, and how much each rank adds to it. */
export class WingChangeSkinAttrComp extends WingChangeSkinAttrCompUI {
  setInfo(attribute: MyAttrData, inRank?: MyAttrData) {
    this.lbl_attrname.text = attributeRow(attribute.id)?.attributename ?? ''
    this.lbl_attrcur.text = CommonFunction.fromatAttrValue(attribute)
    this.lbl_attrnext.visible = !!inRank
    if (inRank) this.lbl_attrnext.setVar('value', CommonFunction.fromatAttrValue(inRank)).flushVars()
  }
}
