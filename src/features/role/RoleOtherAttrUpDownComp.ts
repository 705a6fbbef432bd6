/*
 * Shows one attribute of two players side by side, with a controller page that tells how the
 * values compare.
 */
import { RoleOtherAttrUpDownCompUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { compare } from '../../common/tips/rows/compare'
import { attributeRow } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

export class RoleOtherAttrUpDownComp extends RoleOtherAttrUpDownCompUI {
  setInfo(own: MyAttrData, other?: MyAttrData) {
    this.c1.page = compare(own.value, other?.value)
    this.lbl_attr.setVar('name', attributeRow(own.id)?.short_name ?? '').flushVars()
    this.lbl_attr1.setVar('value', CommonFunction.fromatAttrValue(own)).flushVars()
    // If the other player has no such attribute, his value stays blank instead of showing 0.
    this.lbl_attr2.setVar('value', other ? CommonFunction.fromatAttrValue(other) : '').flushVars()
  }
}
