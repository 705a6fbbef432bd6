/*
 * Lists the summed attributes of the looks that the caller passes in, under the caller's title. A
 * zero entry for each basic attribute except `AP` is the base of the sum.
 */
import { RoleTitleAttrPanelUI } from '#gen/ui/Role'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { sumAttributes, UnitAttrType } from '../../tables'
import type { Look } from './looks'

interface Param {
  title: string
  looks: readonly Look[]
}

/** The total attributes from all titles, fashions or frames that the player has ever had. */
export class RoleTitleAttrPanel extends PanelBase<RoleTitleAttrPanelUI> {
  static view = RoleTitleAttrPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd({ title, looks }: Param) {
    const { lbl_title, ls_attr } = this.baseui
    const attributes = GData.aaa.sBasicAttributeDataPool.getLines().filter(({ id }) => id !== UnitAttrType.AP)
    const none = attributes.map(({ id }) => ({ id, value: 0 }))
    // Only the presence of `msg` counts, not `isValid`, so a look that has expired still adds its
    // attributes.
    const given = looks.flatMap(({ msg, cfg }) => (msg ? cfg.attr : []))
    lbl_title.setVar('value', title).flushVars()
    ls_attr.show(sumAttributes(none, given), (row, attribute) => row.setInfo(attribute))
    // Starts at the top again, wherever the list was left before.
    ls_attr.scrollTo(0)
  }
}
