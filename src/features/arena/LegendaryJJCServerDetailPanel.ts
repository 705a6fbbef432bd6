/*
 * Lists the groups from the pool, each with the id and name of its server entry and the group's
 * level. The rows are filled when the panel is added, and no event redraws them while it is open.
 */
import { LegendaryJJCServerDetailPanelUI } from '#gen/ui/LegendaryJJC'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import { help } from './LegendaryJJCPanel'

/** The groups of servers that play together. */
export class LegendaryJJCServerDetailPanel extends PanelBase<LegendaryJJCServerDetailPanelUI> {
  static view = LegendaryJJCServerDetailPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_info, () => GModule.openPanel('Common', 'TipsPanel', { param: help }))
  }

  override beforeAdd() {
    this.baseui.ls_server.show(GData.myCrossDataPool.getCrossServersInfo(), (row, { info, data }) => {
      // A group without a server entry keeps its row, with a blank id and name.
      row.lbl_name
        .setVar('sid', info?.sid ?? '')
        .setVar('name', info?.name ?? '')
        .flushVars()
      row.lbl_level.setVar('value', data.level).flushVars()
    })
  }
}
