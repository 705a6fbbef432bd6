/*
 * Writes an attribute's short name and formatted value into two labels of the same colour, white
 * by default. An attribute without a row keeps its value but has an empty name.
 */
import { AffixCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { ATTR_COLOR } from '../../CommonConst'
import { CommonFunction } from '../../CommonFunction'
import { attributeRow } from './showAttribute'

/** An additional attribute of a piece, with its short name. */
export class AffixComp extends AffixCompUI {
  setInfo(attribute: MyAttrData, color: string = ATTR_COLOR.WHITE) {
    this.lbl_type.text = attributeRow(attribute.id)?.short_name ?? ''
    this.lbl_value.text = CommonFunction.fromatAttrValue(attribute)
    this.lbl_type.color = this.lbl_value.color = color
  }
}
