/*
 * Shows one attribute in a list row by handing both labels to the shared attribute display.
 */
import { FairyAttr1CompUI } from '#gen/ui/Fairy'
import { showAttribute } from '../../common/tips/rows/showAttribute'
import type { MyAttrData } from '../../tables'

export class FairyAttr1Comp extends FairyAttr1CompUI {
  setInfo(attribute: MyAttrData) {
    showAttribute(attribute, this.lbl_attr0, this.lbl_attr1)
  }
}
