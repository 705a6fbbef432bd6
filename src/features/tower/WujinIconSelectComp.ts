/*
 * Fills one card of the offer from a trophy id, and hides the card if there is no such trophy. The
 * static row gives name and gain, the player's pool his present level.
 */
import { WujinIconSelectCompUI } from '#gen/ui/Wujin'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'

/** A trophy on offer, with what its next level adds. */
export class WujinIconSelectComp extends WujinIconSelectCompUI {
  setInfo(id?: number) {
    const pool = GData.myWujinDataPool
    // Both 0 and a missing id end up falsy and hide the card.
    const trophy = id && pool.getTrophyDetialData(id)
    this.visible = !!trophy
    if (!trophy) return
    const { name, quality, param1, param2 } = trophy
    const level = pool.getTrophyLevel(trophy.id)
    this.nd_item.setInfo(trophy, { showsLevel: false })
    this.lbl_name.setVar('name', name).flushVars()
    this.lbl_name.color = CommonFunction.getQualityColor(quality)
    this.lbl_attr.text = GData.aaa.sBasicAttributeDataPool.getLine(param1)!.attributename
    this.lbl_gain.setVar('value', CommonFunction.fromatAttrValue({ id: param1, value: param2 })).flushVars()
    this.c1.page = level ? 1 : 0
    // A trophy at level 2 shows 2 and 3; a new one has level 0 and shows 0 and 1.
    this.lbl_level
      .setVar('value', level)
      .setVar('next', level + 1)
      .flushVars()
  }
}
