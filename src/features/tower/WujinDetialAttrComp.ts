/*
 * Fills one row of an attribute list with a name from the attribute table and a formatted value;
 * the id must have a row in that table.
 */
import { WujinDetialAttrCompUI } from '#gen/ui/Wujin'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

export class WujinDetialAttrComp extends WujinDetialAttrCompUI {
  setInfo(attribute: MyAttrData) {
    const row = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)!
    this.lbl_desc.setVar('value', row.attributename).flushVars()
    this.lbl_num.setVar('value', CommonFunction.fromatAttrValue(attribute)).flushVars()
  }
}
