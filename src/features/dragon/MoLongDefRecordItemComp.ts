import type { ArenaRecord } from '#gen/proto'
import { MoLongDefRecordItemCompUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { notices } from '../../tables'
import { MoLongProxy } from './MoLongProxy'

/** The record of a snipe by the player or against him. A lost defence can be avenged. */
export class MoLongDefRecordItemComp extends MoLongDefRecordItemCompUI {
  private id = 0

  override onCreate() {
    this.btn_fuchou.on('tap', () => {
      const pool = GData.myMoLongDataPool
      if (pool.obstacle) GFun.showMessageNotice(pool.obstacle)
      else if (pool.triesOf('hunt') <= 0) GFun.showMessageNotice(notices.noSnipes)
      else if (pool.restOf('hunt') > 0) GFun.showMessageNotice(notices.noRevengeYet)
      else MoLongProxy.reqLegionBossRevenge(this.id)
    })
  }

  /** `win` is 1 if the player has won. */
  setInfo({ record_id, attacker, win, score_change, revenged }: ArenaRecord, tab: number) {
    this.id = record_id
    this.nd_head.setInfo(attacker!)
    this.lbl_score.setVar('value', score_change > 0 ? `+${score_change}` : score_change).flushVars()
    this.c1.page = win + 2 * tab
    this.c2.page = revenged
  }
}
