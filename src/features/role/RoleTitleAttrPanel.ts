import { RoleTitleAttrPanelUI } from '#gen/ui/Role'
import { mergeEquipAttrs } from '../../common/attributes'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { UnitAttrType } from '../../tables'
import type { Look } from './looks'

interface Param {
  kind: string
  looks: readonly Look[]
}

/** What all titles, fashions or frames that the player has ever had give together. */
export class RoleTitleAttrPanel extends PanelBase<RoleTitleAttrPanelUI> {
  static view = RoleTitleAttrPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd({ kind, looks }: Param) {
    const { lbl_title, ls_attr } = this.baseui
    const attributes = GData.aaa.sBasicAttributeDataPool.getLines().filter(({ id }) => id !== UnitAttrType.AP)
    const sum = attributes.map(({ id }) => ({ id, value: 0 }))
    for (const { msg, cfg } of looks) if (msg) mergeEquipAttrs(cfg.attr, sum)
    lbl_title.setVar('value', kind).flushVars()
    ls_attr.show(sum, (row, attribute) => row.setInfo(attribute))
    ls_attr.scrollTo(0)
  }
}
