/*
 * Shows one target and snipes him on a tap. The tap handler is attached once and reads the uid
 * that `setInfo` stored last, so a row that is filled again acts on the player it now shows.
 */
import type { ArenaRole } from '#gen/proto'
import { MoLongJuJiItemCompUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { notices } from '../../tables'
import { MoLongProxy } from './MoLongProxy'

/** A player who can be sniped. */
export class MoLongJuJiItemComp extends MoLongJuJiItemCompUI {
  private uid = 0

  override onCreate() {
    this.btn_juji.on('tap', () => {
      const pool = GData.myMoLongDataPool
      if (pool.obstacle) GFun.showMessageNotice(pool.obstacle)
      else if (pool.restOf('hunt') > 0) GFun.showMessageNotice(notices.snipeRests)
      else MoLongProxy.reqLegionBossHunt(this.uid)
    })
  }

  setInfo({ player, score, rank }: ArenaRole) {
    const mine = GData.myMoLongDataPool.molongBossPersonalRank?.my_rank
    this.uid = player!.uid
    this.nd_rank.setInfo(rank)
    this.nd_head.setInfo(player!)
    this.lbl_score.setVar('value', score).flushVars()
    // With an own rank of 20, a target at 15 gets page 1 and one at 25 page 0. An unknown own rank
    // gives 0.
    this.c2.page = mine && rank <= mine.rank ? 1 : 0
  }
}
