/*
 * Fills one row from a ranking entry or, without one, from the player's own avatar and best level.
 */
import type { ArenaRole } from '#gen/proto'
import { FYYWRankRoleCompUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'

/** A player in the ranking. Without `role`, shows this player as unranked. */
export class FYYWRankRoleComp extends FYYWRankRoleCompUI {
  setInfo(role?: ArenaRole | null) {
    const player = role?.player ?? GData.myUserInfoPool.getSelfPlayerAvatar()
    this.c2.page = role ? 0 : 1
    if (role) this.nd_rank.setInfo(role.rank)
    this.nd_head.setInfo(player)
    this.lbl_playername.text = GData.myCrossDataPool.getMergedPlayerName(player)
    // Only a missing score falls back to the own best level; a score of 0 shows as 0.
    this.lbl_res.setVar('value', role?.score ?? GData.myFYYWDataPool.sealInfo.level_best).flushVars()
  }
}
