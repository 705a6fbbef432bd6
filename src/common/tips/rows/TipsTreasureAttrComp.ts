/*
 * Shows a treasure attribute's short name with a value that depends on the flawlessness.
 */
import { TipsTreasureAttrCompUI } from '#gen/ui/Common'
import type { MyAttrData } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'
import { attributeRow } from './showAttribute'

export class TipsTreasureAttrComp extends TipsTreasureAttrCompUI {
  /** `flawless` is in ten-thousandths. */
  setInfo(attribute: MyAttrData, flawless: number) {
    // The formatter gets a fraction, so a `flawless` of 2500 is passed as 0.25.
    const value = CommonFunction.fromatTreasureAttrValue(attribute, 2, flawless / 10_000)
    this.lbl_attr
      .setVar('name', attributeRow(attribute.id)?.short_name ?? '')
      .setVar('value', value)
      .flushVars()
  }
}
