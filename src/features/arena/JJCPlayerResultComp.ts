import type { FightArenaRole, PlayerAvatar } from '#gen/proto'
import { JJCPlayerResultCompUI } from '#gen/ui/JJC'

/** The page for a value that has risen, fallen or stayed the same. */
const pageOf = (change: number) => (change > 0 ? 0 : change < 0 ? 1 : 2)
const signed = (change: number) => (change > 0 ? `+${change}` : String(change))

/** One of the two players after a fight: rank and score, with their changes. */
export class JJCPlayerResultComp extends JJCPlayerResultCompUI {
  setInfo(player: PlayerAvatar, { rank, rank_change, score, score_change }: FightArenaRole) {
    this.nd_playerhead.setInfo(player)
    this.lbl_name1.text = player.name
    this.c1.page = pageOf(rank_change)
    this.c2.page = pageOf(score_change)
    this.lbl_rank.setVar('rank', rank).flushVars()
    this.lbl_rank1.setVar('change', signed(rank_change)).flushVars()
    this.lbl_score.setVar('value', score).flushVars()
    this.lbl_score1.setVar('change', signed(score_change)).flushVars()
  }
}
