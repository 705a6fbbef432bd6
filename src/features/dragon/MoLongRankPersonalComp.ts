import type { ArenaRole } from '#gen/proto'
import { MoLongRankPersonalCompUI } from '#gen/ui/MoLong'

/** A player's row in the ranking, also for a player without a rank. */
export class MoLongRankPersonalComp extends MoLongRankPersonalCompUI {
  setInfo(role?: ArenaRole | null) {
    this.c2.page = role?.rank ? 1 : 0
    if (!role?.rank) return
    this.nd_rank.setInfo(role.rank)
    this.nd_head.setInfo(role.player!)
    this.lbl_score.text = role.score
  }
}
