/*
 * Shows an attribute's short name and value in a row.
 */
import { RoleOtherAttrCompUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { attributeRow } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

/** An attribute, labelled with its short name. */
export class RoleOtherAttrComp extends RoleOtherAttrCompUI {
  /**
   * A caller can pass its own text as the value; the formatter runs just when that is left out.
   */
  setInfo(attribute: MyAttrData, value = CommonFunction.fromatAttrValue(attribute)) {
    this.lbl_attr0.setVar('value', attributeRow(attribute.id)?.short_name ?? '').flushVars()
    this.lbl_attr1.setVar('value', value).flushVars()
  }
}
