/*
 * Shows the outcome of the fight stored in `fightInfo`: both players, their changes and the items
 * won. It may be opened only when `fightInfo` holds a result with arena data and two units with
 * players, since these are read without checks.
 */
import { JJCResultPanelUI } from '#gen/ui/JJC'
import { ListEffect } from '../../common/effects/ListEffect'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GSound } from '../../core/GSound'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'

/** The result of an arena fight. */
export class JJCResultPanel extends PanelBase<JJCResultPanelUI> {
  static view = JJCResultPanelUI

  override initView() {
    this.setFullScreen()
  }

  override addListeners() {
    this.onTap(this.baseui.nd_close, this.removeSelf)
  }

  override beforeAdd() {
    const { units, result } = GData.myUserInfoPool.fightInfo!
    const { attacker, defeater } = result!.arena_data!
    const { c1, nd_player1, nd_player2, ls_reward } = this.baseui
    c1.page = result!.win
    // Units and roles are paired by position: the first unit belongs to the attacker, the second
    // to the defender.
    nd_player1.setInfo(units[0]!.player!, attacker!)
    nd_player2.setInfo(units[1]!.player!, defeater!)
    ls_reward.show(MsgStructAdapter.getMyItemDatas(result!.items), (icon, item) => icon.setInfo(item))
    if (result!.win) GSound.playEffect('shengli')
  }

  /** Celebrations, such as that of a new level, wait until the player has closed the result. */
  override onAdded() {
    celebrations.hold(this)
    ListEffect.playPopEffect(this.baseui.ls_reward)
  }

  override onRemoved() {
    // Must match the hold in onAdded, with the same panel as its owner, or celebrations would stay
    // held back.
    celebrations.release(this)
  }
}
