/*
 * Offers the minions of the floor as targets for a charm and keeps the chosen place. It sends no
 * request itself: after the checks it closes and dispatches the place, and `FYYWMainPanel` plays
 * the lightning and asks for the kill.
 */
import { FYYWThunderPanelUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { configItem, notices } from '../../tables'

/** Lets the player choose a minion to kill with a charm, without a fight. */
export class FYYWThunderPanel extends PanelBase<FYYWThunderPanelUI> {
  static view = FYYWThunderPanelUI
  /** Place of the selected minion; 0 for none. */
  private selected = 0

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm, ls_monster } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancel, this.removeSelf)
    this.onSureTap(btn_confirm, this.confirm)
    // A tap on a defeated minion keeps the current selection.
    this.onItem(ls_monster, ({ data }) => this.select(data.place!.isAlive ? data.place!.slot : this.selected))
    // A refreshed floor drops the selection, because the chosen minion may be dead by now.
    this.onEvent('EVENT_SEALMONSTERINFO_REFRESH', () => this.select(0))
    this.onEvent('EVENT_ROLE_RES_UPDATE', () => this.select(this.selected))
  }

  override beforeAdd() {
    this.select(0)
  }

  /**
   * Also serves as the redraw: calling it with the current place updates the charm and the uses
   * left.
   */
  private select(slot: number) {
    const { nd_item, lbl_num, ls_monster } = this.baseui
    const { remainNum, minions } = GData.myFYYWDataPool
    this.selected = slot
    nd_item.setInfo(configItem('sealCharm'))
    nd_item.setFYYWCost()
    lbl_num.setVar('value', Math.max(0, remainNum)).flushVars()
    ls_monster.show(minions, (icon, minion) => icon.setInfo(minion, minion.slot === slot))
  }

  private confirm() {
    const charm = configItem('sealCharm')
    // The checks go from charms owned to uses left to target, and the first that fails decides the
    // message.
    if (!GData.myBagInfoPool.checkItemEnough(charm)) return GFun.showGetWay(charm)
    if (GData.myFYYWDataPool.remainNum <= 0) return GFun.showMessageNotice(notices.usedUpThisPeriod)
    if (!this.selected) return GFun.showMessageNotice(notices.chooseTarget)
    this.removeSelf()
    GEvent.dispatch('EVENT_SEALTHUNDER_TAP', this.selected)
  }
}
