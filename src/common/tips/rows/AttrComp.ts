/*
 * Writes an attribute's name and value into one label. A second label shows the bonus and is
 * hidden when there is none, keeping its old value.
 */
import { AttrCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'
import { showAttribute } from './showAttribute'

/** An attribute in one text, with its bonus. */
export class AttrComp extends AttrCompUI {
  setInfo(attribute: MyAttrData, extra?: MyAttrData | null) {
    showAttribute(attribute, this.lbl_attr)
    this.lbl_ext.visible = !!extra
    if (extra) this.lbl_ext.setVar('value', CommonFunction.fromatAttrValue(extra)).flushVars()
  }
}
