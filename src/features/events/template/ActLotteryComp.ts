/*
 * Sells draws from a ring of cells and animates the result. `draw` checks the cost and sends the
 * request; the prizes come back through the pool and an event, which makes `turn` start the light.
 * `LotteryEffect` then calls `light` for each step and at the end. While the light runs,
 * `nd_touch.touchable` is true and holds back the number of remaining prizes, which `light` shows
 * once it has stopped.
 */
import { ActLotteryCompUI } from '#gen/ui/ActDig'
import { LotteryEffect } from '../../../common/effects/LotteryEffect'
import { smallPicture } from '../../../common/icons/pictures'
import { GData } from '../../../core/GData'
import { GModule } from '../../../core/GModule'
import { GView } from '../../../core/GView'
import type { PanelBase } from '../../../core/PanelBase'
import { StringTool } from '../../../core/StringTool'
import { weekEvent } from '../../../tables'
import type { EventTab } from './EventPanel'
import type { EventProfile } from './EventProfile'

/** The wheel. Event items pay for one draw or ten, and a light runs to the prizes. */
export class ActLotteryComp extends ActLotteryCompUI implements EventTab {
  private event?: EventProfile
  /**
   * Tells `turn` whether this tab is open, since its listeners stay active behind the other tabs.
   */
  private isShown = false

  addListeners(window: PanelBase) {
    window.onTap(this.btn_get, () => void this.draw())
    window.onTap(this.btn_reward, () => this.preview(0))
    // Only a chest opens the preview, on page 1; the button above opens it on page 0.
    window.onItem(this.ls_slot, ({ data: cell }) => cell.isChest && this.preview(1))
    window.onChange(this.checkbox_lianxu, () => this.showCost())
    window.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showCost())
    window.onEvent('EVENT_WEEKEVENT_LOTTERY', () => this.turn())
    window.onEvent('EVENT_WEEKEVENT_LOTTERYDATA', () => this.showLeft())
  }

  setInfo(event: EventProfile) {
    this.event = event
    this.isShown = true
    const { itemid } = weekEvent.drawPrice(event.name)
    this.img_cost.url = smallPicture(GData.myBagInfoPool.getItemInfoById(itemid))
    // Without an argument this puts out all cells, resets the touch flag and fills the wheel
    // through `showLeft`.
    this.light()
    this.showCost()
  }

  leave() {
    this.isShown = false
  }

  private get draws() {
    return this.checkbox_lianxu.selected ? 10 : 1
  }

  private get cost() {
    const price = weekEvent.drawPrice(this.event!.name)
    // The table gives the price of one draw: at 100 each, ten draws cost 1000.
    return { ...price, count: price.count * this.draws }
  }

  private showCost() {
    if (!this.event) return
    const { itemid, count } = this.cost
    const held = GData.myUserInfoPool.getRes(itemid).count
    this.lbl_num.setVar('value', StringTool.formatNumberThousand(held)).setVar('cost', count).flushVars()
    this.c2.page = held >= count ? 0 : 1
  }

  /** Shows how many prizes are left, but not while the light runs, as this would reveal where it stops. */
  private showLeft() {
    // `touchable` doubles as the sign that the light is running.
    if (!this.event || this.nd_touch.touchable) return
    const { pool, drawGives } = this.event
    const { cells } = pool
    // The place on the ring is a fraction of a full turn: of eight cells, the one at index 2 gets
    // 0.25.
    this.ls_slot.show(cells, (cell, prizes, at) => cell.setInfo(prizes, at / cells.length, this.event!))
    this.c1.page = pool.getLeft(...pool.grandPrizes) ? 0 : 1
    // A promised grand prize comes even if none is left today.
    this.lbl_reserve.visible = !drawGives
    this.lbl_get.visible = !!drawGives
    // `drawGives` is optional; an event without it shows the count of `curReserveNum` instead.
    this.lbl_get.text = drawGives?.() ?? ''
    this.lbl_reserve.setVar('value', pool.curReserveNum).flushVars()
  }

  private preview(page: number) {
    GView.showUI(this.event!.preview, { page })
  }

  // --- a draw

  private async draw() {
    const { event, cost, draws } = this
    if (!event) return
    if (!GData.myBagInfoPool.checkItemEnough(cost))
      return GModule.openPanel('ActDig', 'ActDigTipsPanel', { param: event.paysWith })
    // Disabled until the request settles, so that a second tap cannot pay for another draw
    // meanwhile.
    this.rest(true)
    await event.draw(draws)
    this.rest(false)
  }

  private rest(isWaiting: boolean) {
    this.btn_get.grayed = isWaiting
    this.btn_get.touchable = !isWaiting
  }

  /** Runs the light to the prizes. On another tab, the reward shows at once. */
  private turn() {
    if (!this.event || !this.isShown) return
    const { pool, laps } = this.event
    LotteryEffect.init(pool.cells.length, laps, this, this.light)
    // Must follow `init`, which sets the number of cells, the laps and the callback for this run.
    LotteryEffect.start(pool.lotterySlot)
    this.nd_touch.touchable = true
  }

  /**
   * An array holds the indexes of the cells to light at this step. Anything else, -1 or no
   * argument, means that the light has ended: all cells go dark and the wheel is usable again.
   */
  private light(lit?: number[] | -1) {
    const cells = Array.isArray(lit) ? lit : []
    for (const [at, cell] of this.ls_slot.rows.entries()) cell.c1.page = cells.includes(at) ? 1 : 0
    if (Array.isArray(lit)) return
    // Must come before `showLeft`, which returns at once while the flag is set.
    this.nd_touch.touchable = false
    this.showLeft()
  }
}
