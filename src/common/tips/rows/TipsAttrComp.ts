import { TipsAttrCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { showAttribute } from './showAttribute'

/** Pages of `c1`. */
enum Compared {
  NOT,
  HIGHER,
  LOWER,
  EQUAL,
}

function compare(value: number, other?: number): Compared {
  if (other === undefined) return Compared.NOT
  if (value === other) return Compared.EQUAL
  return value > other ? Compared.HIGHER : Compared.LOWER
}

/** A base attribute, alone or against that of another piece. */
export class TipsAttrComp extends TipsAttrCompUI {
  setInfo(attribute: MyAttrData, other?: MyAttrData | null) {
    showAttribute(attribute, this.lbl_attr, this.lbl_attr1)
    this.c1.page = compare(attribute.value, other?.value)
  }
}
