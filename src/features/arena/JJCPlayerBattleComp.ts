/*
 * Fills a row with one rival and starts the fight against him. The tap handler is bound once and
 * reads the uid and arena at the time of the tap, so a row that is filled again fights the rival
 * it now shows.
 */
import type { ArenaRole } from '#gen/proto'
import { JJCPlayerBattleCompUI } from '#gen/ui/JJC'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { StringTool } from '../../core/StringTool'
import { type Arena, spendFight } from './arenas'

/** A rival, with the reward for beating him. */
export class JJCPlayerBattleComp extends JJCPlayerBattleCompUI {
  private uid = 0
  private arena!: Arena

  override onCreate() {
    for (const cell of [this.nd_reward1, this.nd_reward2]) cell.setShowMode(ResInfoShowMode.SHOW_NUM)
    this.btn_taozhan.on('tap', () => spendFight(this.arena, () => this.arena.fight(this.uid)))
  }

  setInfo({ player, score }: ArenaRole, arena: Arena) {
    this.uid = player!.uid
    this.arena = arena
    this.nd_playerInfo.setInfo(player!)
    this.lbl_name.text = arena.nameOf(player!)
    this.lbl_fuwuqi.text = arena.serverOf(player!)
    this.lbl_bangpai.text = player!.gang_name
    this.lbl_score.setVar('value', score).flushVars()
    this.lbl_battle.text = StringTool.formatNumberThousand(player!.battle)
    const prize = arena.prize()
    // There are two cells, whatever the length of the prize: with one item the second cell is
    // hidden, and a third item would not be shown.
    for (const [place, cell] of [this.nd_reward1, this.nd_reward2].entries()) {
      const item = prize[place]
      cell.visible = !!item
      if (item) cell.setInfoItem(item, -1, false, false, false, false)
    }
  }
}
