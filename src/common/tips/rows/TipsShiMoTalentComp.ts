/*
 * Shows the name and description of one servitor talent, both empty if its row is missing.
 */
import { TipsShiMoTalentCompUI } from '#gen/ui/Common'
import { GData } from '../../../core/GData'

export class TipsShiMoTalentComp extends TipsShiMoTalentCompUI {
  /** Key of a `ServitorTalent` row. */
  setInfo(talent: number) {
    const row = GData.aaa.sServitorTalentDataPool.getLine(talent)
    this.lbl_attr.markup = row?.name ?? ''
    this.lbl_desc.markup = row?.desc ?? ''
  }
}
