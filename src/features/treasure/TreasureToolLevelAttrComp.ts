/*
 * Shows one attribute beside its value after the raise, finding the counterpart by id.
 */
import { TreasureToolLevelAttrCompUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** An attribute of a tool, now and after the next level or rank. */
export class TreasureToolLevelAttrComp extends TreasureToolLevelAttrCompUI {
  setInfo(attribute: MyAttrData, after: readonly MyAttrData[] = []) {
    const pool = GData.myTreasureDataPool
    const next = after.find(({ id }) => id === attribute.id)
    this.lbl_attr0.setVar('value', GData.aaa.sTreasureAttrDataPool.getLine(attribute.id)!.name).flushVars()
    this.lbl_attr1.setVar('value', pool.fromatAttrValue(attribute)).flushVars()
    if (next) this.lbl_attr2.setVar('value', pool.fromatAttrValue(next)).flushVars()
    // Marks a real gain only: 10 to 12 is highlighted, 10 to 10 is not. Without a counterpart the
    // mark is removed and page 1 chosen.
    this.lbl_attr2.element.classList.toggle('good', !!next && next.value > attribute.value)
    this.c1.page = next ? 0 : 1
  }
}
