import { JJCMainPanelUI } from '#gen/ui/JJC'
import { GData } from '../../core/GData'
import { ArenaHomePanel } from './ArenaHomePanel'
import { jjc } from './arenas'

/** The front page of the arena: the three best players as figures, all others in a list. */
export class JJCMainPanel extends ArenaHomePanel<JJCMainPanelUI> {
  static view = JJCMainPanelUI
  protected readonly arena = jjc

  protected showRanks() {
    const { arenaRankList, arenaRankListTop3, arenaRankListOther } = GData.myJJCDataPool
    const { ls_rank, nd_my, nd_player0, nd_player1, nd_player2 } = this.baseui
    ls_rank.show(arenaRankListOther, (row, role) => row.setInfo(role, jjc))
    nd_my.visible = !!arenaRankList
    nd_my.setInfo(arenaRankList?.me, jjc)
    for (const [place, figure] of [nd_player0, nd_player1, nd_player2].entries())
      figure.setInfo(arenaRankListTop3[place], arenaRankList?.top3[place])
  }
}
