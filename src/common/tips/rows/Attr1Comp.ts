/*
 * Shows an attribute through `showAttribute`, with name and value in separate labels.
 */
import { Attr1CompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { showAttribute } from './showAttribute'

export class Attr1Comp extends Attr1CompUI {
  setInfo(attribute: MyAttrData) {
    showAttribute(attribute, this.lbl_name, this.lbl_attr)
  }
}
