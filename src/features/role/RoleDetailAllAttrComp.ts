/*
 * Shows one attribute in a list row by passing both labels to the shared showAttribute.
 */
import { RoleDetailAllAttrCompUI } from '#gen/ui/Role'
import { showAttribute } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

export class RoleDetailAllAttrComp extends RoleDetailAllAttrCompUI {
  setInfo(attribute: MyAttrData) {
    showAttribute(attribute, this.lbl_attr0, this.lbl_attr1)
  }
}
