/*
 * Lets the player rearrange the garden's fairies on a local copy of the server's list. Opening the
 * panel starts that copy anew, taps change it in the pool and redraw both lists, and only the
 * confirm button sends it. News from the server redraws the lists but leaves the choice alone, so
 * a seat bought meanwhile does not undo it.
 */
import { FairyActConfigPanelUI } from '#gen/ui/FairyAct'
import { smallPicture } from '../../../common/icons/pictures'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { GView } from '../../../core/GView'
import { PanelBase } from '../../../core/PanelBase'
import type { UIEvent } from '../../../engine/ui'
import { fairiesMost, notices, ResType } from '../../../tables'
import { type FairyActIconComp, Place } from './FairyActIconComp'
import { FairyActProxy } from './FairyActProxy'
import { Question } from './FairyActTipsPanel'

/** Chooses the fairies for the garden. A tap seats a fairy, another tap removes her. */
export class FairyActConfigPanel extends PanelBase<FairyActConfigPanelUI> {
  static view = FairyActConfigPanelUI

  override addListeners() {
    const { btn_close, btn_add, btn_confin, ls_up, ls_down } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_add, this.addSeat)
    this.onTap(btn_confin, this.confirm)
    this.onItem(ls_up, this.tapPlace)
    this.onItem(ls_down, this.tapPlace)
    for (const news of [
      'EVENT_FAIRYACT_RECEIVE_GARDENDATA',
      'EVENT_ROLE_RES_UPDATE',
      'EVENT_FAIRY_GET',
      'EVENT_FAIRY_REMOVE',
    ] as const)
      this.onEvent(news, this.refresh)
  }

  override beforeAdd() {
    const { nd_icon, ls_down } = this.baseui
    // Must come before refresh, which draws the pool's choice. Without it, a choice left
    // unconfirmed last time would show up again.
    GData.myFairyActDataPool.updateLocalFairyData()
    nd_icon.url = smallPicture(GData.myBagInfoPool.getItemInfoById(ResType.GARDENPRIME))
    this.refresh()
    ls_down.scrollTo(0)
  }

  private refresh() {
    const { ls_up, ls_down, lbl_num, lbl_dispatch_max } = this.baseui
    const { fairyDispatchedList, fairyUnDispatchedList, gardenCfg, gardenData } = GData.myFairyActDataPool
    // One cell for each possible seat, undefined where no fairy sits. With dispatch_total 5,
    // unlock_slots 3 and two chosen fairies, the row shows two fairies, one open seat and two
    // locked ones.
    const seats = Array.from({ length: gardenCfg.dispatch_total }, (_, at) => fairyDispatchedList[at])
    ls_up.show(seats, (cell, fairy, at) => {
      const empty = at < gardenData.unlock_slots ? Place.OPEN_SEAT : Place.LOCKED_SEAT
      cell.setInfo(fairy, fairy ? Place.SEATED : empty)
    })
    // Pads the list with empty cells up to fairiesMost, but grows beyond that rather than hide a
    // fairy.
    const places = Math.max(fairiesMost, fairyUnDispatchedList.length)
    const idle = Array.from({ length: places }, (_, at) => fairyUnDispatchedList[at])
    ls_down.show(idle, (cell, fairy) => cell.setInfo(fairy, fairy ? Place.IDLE : Place.EMPTY))
    lbl_num.text = String(GData.myUserInfoPool.getRes(ResType.GARDENPRIME).count)
    lbl_dispatch_max
      .setVar('value', gardenData.unlock_slots)
      .setVar('max', gardenCfg.dispatch_total)
      .flushVars()
  }

  private tapPlace({ data: { fairy, status } }: UIEvent<FairyActIconComp>) {
    // A locked seat holds no fairy, so this has to precede the check for one.
    if (status === Place.LOCKED_SEAT) return this.addSeat()
    if (!fairy) return
    if (status === Place.SEATED) GData.myFairyActDataPool.fairyUnDispatch(fairy)
    else if (!GData.myFairyActDataPool.fairyDispatch(fairy)) GFun.showMessageNotice(notices.placesFull)
    this.refresh()
  }

  private addSeat() {
    const { gardenCfg, gardenData } = GData.myFairyActDataPool
    if (gardenData.unlock_slots >= gardenCfg.dispatch_total) GFun.showMessageNotice(notices.allSeatsOpen)
    else GView.showUI('FairyActTipsPanel', { param: Question.SEAT })
  }

  private confirm() {
    // The getter drops fairies whom the player has lost since choosing them, so their ids are not
    // sent.
    const seated = GData.myFairyActDataPool.fairyDispatchedList.map(({ msg }) => msg.id)
    this.closeAfter(FairyActProxy.reqGardenPuton(seated))
  }
}
