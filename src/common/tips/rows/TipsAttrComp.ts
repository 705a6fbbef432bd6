import { TipsAttrCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { compare } from './compare'
import { showAttribute } from './showAttribute'

/** A base attribute, alone or compared with that of another piece. */
export class TipsAttrComp extends TipsAttrCompUI {
  setInfo(attribute: MyAttrData, other?: MyAttrData | null) {
    showAttribute(attribute, this.lbl_attr, this.lbl_attr1)
    this.c1.page = compare(attribute.value, other?.value)
  }
}
