import { TreasureToolReforgeAttrCompUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** An attribute from reforging. Its colour shows how good the value is. */
export class TreasureToolReforgeAttrComp extends TreasureToolReforgeAttrCompUI {
  setInfo(attribute: MyAttrData) {
    const { name, value_show } = GData.aaa.sTreasureAttrDataPool.getLine(attribute.id)!
    this.lbl_attr0.setVar('value', name).flushVars()
    this.lbl_attr1.setVar('value', GData.myTreasureDataPool.fromatAttrValue(attribute)).flushVars()
    const color = CommonFunction.getQualityColor(gradeOf(attribute.value, value_show))
    this.lbl_attr0.color = this.lbl_attr1.color = color
  }
}

/** Whether the value has the best colour, which is rare. */
export function isBest({ id, value }: MyAttrData) {
  const { value_show } = GData.aaa.sTreasureAttrDataPool.getLine(id)!
  return gradeOf(value, value_show) > value_show.length
}

/** Number of thresholds that the value exceeds, plus 1 if it exceeds all of them. */
export function gradeOf(value: number, thresholds: readonly number[][]) {
  const passed = thresholds.filter(([least]) => value > least!).length
  return passed && passed === thresholds.length ? passed + 1 : passed
}
