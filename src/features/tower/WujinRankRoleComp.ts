/*
 * Fills one row of the ranking, for the list as well as for the player himself.
 */
import type { ArenaRole } from '#gen/proto'
import { WujinRankRoleCompUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'

/** A player in the ranking. */
export class WujinRankRoleComp extends WujinRankRoleCompUI {
  setInfo(role?: ArenaRole | null) {
    // Without a player the row turns to its other page, and the fields below keep their old
    // content unseen or unused by this method.
    this.c2.page = role?.player ? 0 : 1
    if (!role?.player) return
    const { player, rank, score } = role
    this.nd_rank.setInfo(rank)
    this.nd_head.setInfo(player)
    this.nd_title.visible = !!player.title
    this.nd_title.setInfo(player.title)
    this.lbl_playername.text = GData.myCrossDataPool.getMergedPlayerName(player)
    this.lbl_level.setVar('value', player.level).flushVars()
    // `score` counts floors from 0.
    this.lbl_layers.setVar('value', score + 1).flushVars()
  }
}
