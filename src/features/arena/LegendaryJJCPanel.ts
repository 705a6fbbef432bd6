/*
 * Draws the ranking from the pool as a single list, without the separate figures of JJCMainPanel,
 * and opens the help text or the server groups on a tap.
 */
import { LegendaryJJCPanelUI } from '#gen/ui/LegendaryJJC'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GView } from '../../core/GView'
import { ArenaHomePanel } from './ArenaHomePanel'
import { legendary } from './arenas'

/** Key of a `Description` row. */
export const help = 10017

/** The front page of the arena that several servers share. */
export class LegendaryJJCPanel extends ArenaHomePanel<LegendaryJJCPanelUI> {
  static view = LegendaryJJCPanelUI
  protected readonly arena = legendary

  override addListeners() {
    // This override would otherwise replace the listeners of the base class.
    super.addListeners()
    const { btn_info, nd_server } = this.baseui
    this.onTap(btn_info, () => GModule.openPanel('Common', 'TipsPanel', { param: help }))
    this.onTap(nd_server, () => GView.showUI('LegendaryJJCServerDetailPanel'))
  }

  protected showRanks() {
    const { arenaRankList } = GData.myLegendaryJJCDataPool
    this.baseui.ls_rank.show(arenaRankList?.list ?? [], (row, role) => row.setInfo(role, legendary))
    // Until the ranking has arrived, the list is empty and the player's own row hidden.
    this.baseui.nd_my.visible = !!arenaRankList
    this.baseui.nd_my.setInfo(arenaRankList?.me, legendary)
  }
}
