/*
 * Fills a row with an attribute's name and value. Both entry points share the drawing and differ
 * in the controller page and in the formatter for the value.
 */
import { RoleDetailAttrCompUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { attributeRow } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

/** An attribute of the hero, or one that he gets from a look. */
export class RoleDetailAttrComp extends RoleDetailAttrCompUI {
  setInfo(attribute: MyAttrData) {
    this.c1.page = 0
    this.show(attribute, CommonFunction.fromatAttrValueWithZero(attribute))
  }

  setBonus(attribute: MyAttrData) {
    this.c1.page = 1
    this.show(attribute, CommonFunction.fromatAttrValue(attribute))
  }

  private show({ id }: MyAttrData, value: string) {
    // An id without a row in the attribute table gets an empty name.
    this.lbl_attr0.setVar('name', attributeRow(id)?.attributename ?? '').flushVars()
    this.lbl_attr1.setVar('value', value).flushVars()
  }
}
