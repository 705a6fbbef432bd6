/*
 * Fills one row of the ranking with a player's rank, head, names and score, and puts the icon of
 * the event's score item next to the score.
 */
import type { ArenaRole } from '#gen/proto'
import { ActDigRankRoleCompUI } from '#gen/ui/ActDig'
import { smallPicture } from '../../../common/icons/pictures'
import { GData } from '../../../core/GData'
import { StringTool } from '../../../core/StringTool'

/** A player of the ranking. */
export class ActDigRankRoleComp extends ActDigRankRoleCompUI {
  setInfo({ player, rank, score }: ArenaRole, scoreItem: number) {
    this.nd_rank.setInfo(rank)
    // The message must contain a player; reading the name below would throw without one.
    this.nd_head.setInfo(player!)
    this.lbl_playername.text = player!.name
    this.lbl_name2.text = player!.gang_name
    this.lbl_res.text = StringTool.formatNumberThousand(score)
    this.img_icon.url = smallPicture(GData.myBagInfoPool.getItemInfoById(scoreItem))
  }
}
