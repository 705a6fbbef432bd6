/*
 * Shows one attack and lets the player take revenge for it. The tap handler is bound once and uses
 * the record from the latest call of setInfo.
 */
import type { ArenaRecord } from '#gen/proto'
import { JJCPlayerRecordCompUI } from '#gen/ui/JJC'
import { TimeTool } from '../../core/TimeTool'
import { type Arena, spendFight } from './arenas'

/** An attack on the player. */
export class JJCPlayerRecordComp extends JJCPlayerRecordCompUI {
  private record!: ArenaRecord
  private arena!: Arena

  override onCreate() {
    this.btn_taozhan.on('tap', () => {
      // Only a lost defence can be avenged. The button is merely grayed, not made untouchable, so
      // the tap is checked here.
      if (!this.record.win) return
      spendFight(this.arena, () => this.arena.revenge(this.record.record_id))
    })
  }

  setInfo(record: ArenaRecord, arena: Arena) {
    this.record = record
    this.arena = arena
    const { attacker, win, revenged, score_change, date } = record
    // `win` is 1 if the attacker has won.
    this.c1.page = win ? 0 : 1
    this.c2.page = revenged
    this.btn_taozhan.grayed = !win
    this.nd_playerInfo.setInfo(attacker!)
    this.lbl_name.text = attacker!.name
    // A gain of 12 is shown as `+12`; 0 and losses need no added sign.
    this.lbl_score.setVar('value', score_change > 0 ? `+${score_change}` : score_change).flushVars()
    this.lbl_time.text = TimeTool.formatTime(date)
  }
}
