/*
 * Fills a ranking row with a role's player, rank and score, or switches it to another page if
 * there is no role.
 */
import type { ArenaRole } from '#gen/proto'
import { JJCPlayerCompUI } from '#gen/ui/JJC'
import type { Arena } from './arenas'

/** A row of a ranking. */
export class JJCPlayerComp extends JJCPlayerCompUI {
  setInfo(role: ArenaRole | null | undefined, arena: Arena) {
    this.c3.page = role ? 0 : 1
    // Without a role, the remaining fields keep their former values.
    if (!role) return
    const { player, rank, score } = role
    this.nd_rank.setInfo(rank)
    this.c2.page = player!.title ? 0 : 1
    this.lbl_name.text = player!.name
    this.lbl_juntuan.text = player!.gang_name
    this.lbl_fuwuqi.text = arena.serverOf(player!)
    this.nd_title.setInfo(player!.title)
    this.nd_playerInfo.setInfo(player!)
    this.lbl_score.setVar('value', score).flushVars()
  }
}
