/*
 * Shows an attribute through `showAttribute`, with its name and its value in separate labels.
 */
import { TipsRoleAttrCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { showAttribute } from './showAttribute'

export class TipsRoleAttrComp extends TipsRoleAttrCompUI {
  setInfo(attribute: MyAttrData) {
    showAttribute(attribute, this.lbl_name, this.lbl_value)
  }
}
