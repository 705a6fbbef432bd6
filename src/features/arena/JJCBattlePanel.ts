/*
 * Draws the rivals held in the arena's pool, and draws them again when the arena's info, its
 * rivals or the player's resources change. The refresh button checks the cost and then asks for
 * new rivals; their arrival is drawn through the rivals event, not by the code that asked. While
 * `next_refresh` lies in the future, the button is locked and a timer updates the countdown every
 * second.
 */
import { JJCBattlePanelUI } from '#gen/ui/JJC'
import { markPrice, smallPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { type Arena, jjc } from './arenas'

/** The player's current rivals, with a button that replaces them. */
export class JJCBattlePanel extends PanelBase<JJCBattlePanelUI> {
  static view = JJCBattlePanelUI
  protected readonly arena: Arena = jjc

  private get timer() {
    return `${this.name}_COUNT_DOWN`
  }

  override addListeners() {
    const { btn_close, btn_reflash } = this.baseui
    const { events } = this.arena
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_reflash, this.chooseOthers)
    for (const event of [events.info, events.rivals, 'EVENT_ROLE_RES_UPDATE'] as const)
      this.onEvent(event, this.refresh)
    // Passes `false`, where chooseOthers passes `true` after checking the cost.
    this.onEvent('EVENT_RECONNECT_FINISH', () => void this.arena.askRivals(false))
  }

  override beforeAdd() {
    const cost = this.arena.refreshCost()
    this.baseui.btn_reflash.title = String(cost.count)
    this.baseui.btn_reflash.icon = smallPicture(GData.myBagInfoPool.getItemStaticInfo(cost))
    this.refresh()
  }

  override onRemoved() {
    // A countdown that is still running would otherwise go on calling showLock for a removed
    // panel.
    GTime.removeTimerEvent(this.timer)
  }

  private refresh() {
    const { nd_count, ls_player, btn_reflash } = this.baseui
    nd_count.setInfo(this.arena)
    markPrice(btn_reflash, this.arena.refreshCost())
    ls_player.show(this.arena.pool.arenaRival?.rivals ?? [], (row, rival) => row.setInfo(rival, this.arena))
    this.showLock()
  }

  /** Rivals can be replaced once a minute. */
  private showLock() {
    const { lbl_countdown, btn_reflash } = this.baseui
    // Without info, 0 stands for a time long past, so the button is not locked.
    const left = GServer.getCountDown(this.arena.pool.arenaInfo?.next_refresh ?? 0)
    const isLocked = left > 0
    lbl_countdown.visible = isLocked
    lbl_countdown.setVar('value', TimeTool.formatTime(left)).flushVars()
    btn_reflash.grayed = isLocked
    btn_reflash.touchable = !isLocked
    // The timer calls this method again, and so does every refresh, hence the check for an
    // existing timer. The first call that finds no time left removes it.
    if (!isLocked) GTime.removeTimerEvent(this.timer)
    else if (!GTime.hasTimer(this.timer)) GTime.addTimerEvent(this.timer, GTime.SECOND, this, this.showLock)
  }

  private chooseOthers() {
    const cost = this.arena.refreshCost()
    // If the player lacks the item, nothing is requested.
    if (!GData.myBagInfoPool.checkItemEnough(cost)) return GFun.showGetWay(cost)
    void GView.restUntil(this.arena.askRivals(true), this.baseui.ls_player)
  }
}
