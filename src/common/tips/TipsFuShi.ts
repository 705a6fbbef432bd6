/*
 * Shows a rune with its quality background, name, attributes and skill. Name and quality come from
 * the rune's table row, while attributes and skill are worked out from the rune itself.
 */
import type { Rune } from '#gen/proto'
import { TipsFuShiUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { CommonFunction } from '../CommonFunction'
import { RuneLook } from '../icons/runeStates'

export class TipsFuShi extends PanelBase<TipsFuShiUI> {
  static view = TipsFuShiUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  override beforeAdd(rune: Rune) {
    // The rune's id must have a row, since its quality and name are read unchecked.
    const row = GData.aaa.sRuneDataPool.getLine(rune.id)!
    const skill = CommonFunction.getFuShiSkill(rune)
    const { img_quality, nd_item, lbl_name, ls_attr, lbl_title, lbl_desc } = this.baseui
    img_quality.url = `ui://Common/tips_quality${row.quality}`
    nd_item.setJiHuStatus(RuneLook.OWNED)
    nd_item.setInfo(rune, null, false)
    lbl_name.markup = row.name
    lbl_name.color = CommonFunction.getQualityColor(row.quality)
    ls_attr.show(CommonFunction.getFuShiAttrs(rune), (line, attribute) => line.setInfo(attribute))
    lbl_title.markup = skill?.name ?? ''
    lbl_desc.markup = skill?.desc ?? ''
  }
}
