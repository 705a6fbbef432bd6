import { ActKnightAttrCompUI } from '#gen/ui/ActKnight'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** An attribute of the current rank, and its value on the next rank. */
export class ActKnightAttrComp extends ActKnightAttrCompUI {
  setInfo(current: MyAttrData, next?: MyAttrData) {
    this.lbl_name.text = GData.aaa.sBasicAttributeDataPool.getLine(current.id)!.attributename
    this.lbl_cur.text = CommonFunction.fromatAttrValue(current)
    this.lbl_next.text = next ? CommonFunction.fromatAttrValue(next) : ''
  }
}
