/*
 * Shows the last lists of neighbours and rivals from the data pool, and requests new ones once a
 * countdown has run out. `wait` works out the remaining time from `listAt` on each read, so the
 * label, the button and the tap handler follow the same clock. EVENT_LINGDI_LIST redraws both
 * lists and the countdown.
 */
import { LingDiQiangDuoPanelUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { LingDiProxy } from './LingDiProxy'

/** Lands to visit: those of neighbours, and of rivals who have stolen from the player. */
export class LingDiQiangDuoPanel extends PanelBase<LingDiQiangDuoPanelUI> {
  static view = LingDiQiangDuoPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_reflash, this.askForOthers)
    this.onEvent('EVENT_LINGDI_LIST', this.showLands)
  }

  override beforeAdd() {
    this.showLands()
    this.everySecond(this.showTime)
  }

  private showLands() {
    const { neighbor = [], hostile = [] } = GData.myLingDiDataPool.lingdiList ?? {}
    const { c1, ls_friend, ls_enemy } = this.baseui
    c1.page = hostile.length ? 1 : 0
    ls_friend.show(neighbor, (row, land) => row.setInfo(land))
    ls_enemy.show(hostile, (row, land) => row.setInfo(land))
    this.showTime()
  }

  private askForOthers() {
    const { ls_friend, ls_enemy } = this.baseui
    // `showTime` only grays the button, so the tap has to check the wait itself. Both lists rest
    // until the request is answered.
    if (this.wait <= 0) void GView.restUntil(LingDiProxy.reqLandList(1), ls_friend, ls_enemy)
  }

  private get wait() {
    return GServer.getCountDown(GData.myLingDiDataPool.listAt)
  }

  private showTime() {
    const { lbl_countdown, btn_reflash } = this.baseui
    lbl_countdown.text = TimeTool.formatTime(Math.max(0, this.wait))
    lbl_countdown.visible = this.wait > 0
    btn_reflash.grayed = this.wait > 0
  }
}
