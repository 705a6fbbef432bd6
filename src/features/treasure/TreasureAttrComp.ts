import { TreasureAttrCompUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** A name and a value, for each kind of attribute that the hunt knows. */
export class TreasureAttrComp extends TreasureAttrCompUI {
  /** Of artifacts: the hero has it. A find has a share of the full value. */
  setArtifact(attribute: MyAttrData, flawless = 10_000) {
    const name = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)?.short_name
    this.show(name, CommonFunction.fromatTreasureAttrValue(attribute, 2, flawless / 10_000))
  }

  /** Of the handbook: the hero has it, too. */
  setBonus(attribute: MyAttrData) {
    const name = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)?.attributename
    this.show(name, `+${CommonFunction.fromatAttrValue(attribute)}`)
  }

  /** Of tools and detectors: it helps with the hunt. */
  setTool(attribute: MyAttrData) {
    const name = GData.aaa.sTreasureAttrDataPool.getLine(attribute.id)?.name
    this.show(name, GData.myTreasureDataPool.fromatAttrValue(attribute))
  }

  private show(name = '', value: string) {
    this.lbl_name.setVar('value', name).flushVars()
    this.lbl_value.setVar('value', value).flushVars()
  }
}
