import { TreasureAttrCompUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { MyAttrData } from '../../tables'

/** Shows the name and value of an attribute, with a function for each kind. */
export class TreasureAttrComp extends TreasureAttrCompUI {
  /** An attribute that an artifact gives the hero. `flawless` is its share of the full value, in units of 0.01%. */
  setArtifact(attribute: MyAttrData, flawless = 10_000) {
    const name = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)?.short_name
    this.show(name, CommonFunction.fromatTreasureAttrValue(attribute, 2, flawless / 10_000))
  }

  /** An attribute that the handbook gives the hero. */
  setBonus(attribute: MyAttrData) {
    const name = GData.aaa.sBasicAttributeDataPool.getLine(attribute.id)?.attributename
    this.show(name, `+${CommonFunction.fromatAttrValue(attribute)}`)
  }

  /** An attribute of a tool or detector, which helps with the hunt. */
  setTool(attribute: MyAttrData) {
    const name = GData.aaa.sTreasureAttrDataPool.getLine(attribute.id)?.name
    this.show(name, GData.myTreasureDataPool.fromatAttrValue(attribute))
  }

  private show(name = '', value: string) {
    this.lbl_name.setVar('value', name).flushVars()
    this.lbl_value.setVar('value', value).flushVars()
  }
}
