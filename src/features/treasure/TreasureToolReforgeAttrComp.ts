import { TreasureToolReforgeAttrCompUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** A reforged attribute, in the colour of how good it is. */
export class TreasureToolReforgeAttrComp extends TreasureToolReforgeAttrCompUI {
  setInfo(attribute: MyAttrData) {
    const { name, value_show } = GData.aaa.sTreasureAttrDataPool.getLine(attribute.id)!
    this.lbl_attr0.setVar('value', name).flushVars()
    this.lbl_attr1.setVar('value', GData.myTreasureDataPool.fromatAttrValue(attribute)).flushVars()
    const color = CommonFunction.getQualityColor(gradeOf(attribute.value, value_show))
    this.lbl_attr0.color = this.lbl_attr1.color = color
  }
}

/** In the best colour, which few values have. */
export function isBest({ id, value }: MyAttrData) {
  const { value_show } = GData.aaa.sTreasureAttrDataPool.getLine(id)!
  return gradeOf(value, value_show) > value_show.length
}

/** How many thresholds a value has passed; all of them count one more. */
export function gradeOf(value: number, thresholds: readonly number[][]) {
  const passed = thresholds.filter(([least]) => value > least!).length
  return passed && passed === thresholds.length ? passed + 1 : passed
}
