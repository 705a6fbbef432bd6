/*
 * Fills the parts of a player's head from one avatar message. The name shown is the merged one
 * from `myCrossDataPool`, not a field read directly.
 */
import type { PlayerAvatar } from '#gen/proto'
import { MoLongPlayerHeadCompUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'

/** A player's portrait, name, level and legion. */
export class MoLongPlayerHeadComp extends MoLongPlayerHeadCompUI {
  setInfo(player: PlayerAvatar) {
    this.nd_head.setInfo(player)
    this.lbl_name.text = GData.myCrossDataPool.getMergedPlayerName(player)
    this.lbl_level.setVar('value', player.level).flushVars()
    this.lbl_juntuan.text = player.gang_name
  }
}
