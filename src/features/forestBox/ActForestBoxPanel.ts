/*
 * Runs the draw over twelve boxes. A tap sends a request, the reward event starts the light, and
 * the light's last call redraws the boxes from the pool. The page of `c1` serves as the state: it
 * decides what the button does and whether updates are held back. `isWaiting` covers the time
 * before the answer, when that page hasn't changed yet.
 */
import { ActForestBoxPanelUI } from '#gen/ui/ActForestBox'
import { LotteryEffect } from '../../common/effects/LotteryEffect'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { StringTool } from '../../core/StringTool'
import { counted, notices, ResType } from '../../tables'
import { ActForestBoxProxy } from './ActForestBoxProxy'

/**
 * The values are page numbers of `c1`, so their order must match the pages.
 */
enum Page {
  READY,
  DRAWING,
  FINISHED,
  /** All boxes are open, and can be filled once more. */
  RESET,
}

const titles = {
  [Page.READY]: '祈 愿',
  [Page.DRAWING]: '祈 愿',
  [Page.FINISHED]: '已完成',
  [Page.RESET]: '重 置',
}
const laps = 2
const key = counted(ResType.FORESTKEY, 1)

/** Twelve boxes around a clearing. A light runs to the one that opens. */
export class ActForestBoxPanel extends PanelBase<ActForestBoxPanelUI> {
  static view = ActForestBoxPanelUI
  private isWaiting = false

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_get, this.draw)
    this.onTap(this.baseui.btn_key, () => GFun.showGetWay(key))
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showKeys)
    // While the light runs, changes wait until it has stopped.
    this.onEvent(
      'EVENT_ACTFORESTBOX_UPDATE_INFO',
      () => this.baseui.c1.page === Page.DRAWING || this.refresh(),
    )
    this.onEvent('EVENT_ACTFORESTBOX_UPDATE_REWARD', (_, id) => this.turn(id))
  }

  override checkNeedOpen() {
    return this.pool.isThere
  }

  override beforeAdd() {
    this.refresh()
    this.showKeys()
  }

  override onRemoved() {
    // The panel can be closed in the middle of a run, whose callback would otherwise still belong
    // to it.
    LotteryEffect.stop(true)
  }

  private get pool() {
    return GData.myForestBoxDataPool
  }

  private get slots() {
    const ui = this.baseui
    // The order matters: index 0 gets the first entry of `getRewardInfo` and stands for the row
    // with id 1.
    return [
      ...[ui.nd_slot0, ui.nd_slot1, ui.nd_slot2, ui.nd_slot3, ui.nd_slot4, ui.nd_slot5],
      ...[ui.nd_slot6, ui.nd_slot7, ui.nd_slot8, ui.nd_slot9, ui.nd_slot10, ui.nd_slot11],
    ]
  }

  private refresh() {
    const cost = this.pool.getCurCost()
    const boxes = this.pool.getRewardInfo()
    for (const [index, slot] of this.slots.entries()) slot.setInfo(boxes[index]!)
    // A next price means that a draw is left, even if prizes are still to be chosen. Without one,
    // the boxes can either be reset or are finished.
    this.showPage(cost ? Page.READY : this.pool.checkIsCanReset() ? Page.RESET : Page.FINISHED)
    this.baseui.c2.page = this.pool.checkIsReady() ? 1 : 0
  }

  private showPage(page: Page) {
    this.baseui.c1.page = page
    this.baseui.btn_get.setInfo(titles[page], this.pool.getCurCost())
    this.showButton()
  }

  private showButton() {
    const { btn_get, c1 } = this.baseui
    // Two separate reasons keep the button off, so the end of one doesn't enable it while the
    // other lasts.
    const isResting = this.isWaiting || c1.page === Page.DRAWING || c1.page === Page.FINISHED
    btn_get.grayed = isResting
    btn_get.touchable = !isResting
  }

  private showKeys() {
    const { nd_key, lbl_key } = this.baseui
    nd_key.setInfo(key, IconSize.SIZE80, false, false)
    const { count } = GData.myUserInfoPool.getRes(ResType.FORESTKEY)
    lbl_key.setVar('value', StringTool.formatNumberThousand(count)).flushVars()
  }

  // --- a draw

  private draw() {
    const cost = this.pool.getCurCost()
    // Must come before the checks below: this page is shown when there is no next price, so a
    // reset would end at the notice about open boxes.
    if (this.baseui.c1.page === Page.RESET) return this.ask(ActForestBoxProxy.reqForestBoxReset())
    if (!this.pool.checkIsReady()) return GFun.showMessageNotice(notices.choosePrizesFirst)
    if (!cost || this.pool.checkIsAllDone()) return GFun.showMessageNotice(notices.allBoxesOpen)
    if (!GData.myBagInfoPool.checkItemEnough(cost)) return GFun.showMessageNotice(notices.itemsShort)
    this.ask(ActForestBoxProxy.reqForestBox())
  }

  /** Disables the button until the answer has arrived or is lost, as the next draw costs more. */
  private async ask(answer: Promise<unknown>) {
    this.isWaiting = true
    this.showButton()
    await answer
    this.isWaiting = false
    // If the light has started in the meantime, the page keeps the button disabled until the run
    // ends.
    this.showButton()
  }

  private turn(id: number) {
    LotteryEffect.init(this.slots.length, laps, this, this.light)
    // Row ids count from 1 and places from 0, so id 12 is the last slot.
    LotteryEffect.start([id - 1])
    // From here on `EVENT_ACTFORESTBOX_UPDATE_INFO` no longer redraws, so the opened box isn't
    // given away before the light reaches it.
    this.showPage(Page.DRAWING)
  }

  /**
   * Called by `LotteryEffect` with the places to light. Anything but an array darkens all slots
   * and ends the run.
   */
  private light(lit?: number[] | -1) {
    const places = Array.isArray(lit) ? lit : []
    for (const [index, slot] of this.slots.entries()) slot.c1.page = places.includes(index) ? 1 : 0
    // Makes up for the updates held back during the run, and leaves the drawing page so that the
    // button can work again.
    if (!Array.isArray(lit)) this.refresh()
  }
}
