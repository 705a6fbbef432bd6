/*
 * Shows the six enchantment slots and sends attempts to improve the selected one, by hand or in an
 * automatic loop. Taps and ticks of the loop both end in `attempt`, which either sends a request
 * or stops and shows what is lacking. The answer comes back as an event and plays the lights,
 * while changed levels arrive with the wing info and redraw the slots. Whether the loop runs is
 * kept in the wing data pool, and celebrations are held back while it does. The panel that
 * contains this component has to call `addListeners` and, when it closes, `stop`.
 */
import type { RespErr, RespWingInject } from '#gen/proto'
import { WingFuLingUpCompUI } from '#gen/ui/Wing'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { celebrations } from '../../common/rewards/celebrations'
import { showAttribute } from '../../common/tips/rows/showAttribute'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import type { PanelBase } from '../../core/PanelBase'
import type { Component } from '../../engine/ui'
import { enchantRow, ResType, Shortage } from '../../tables'
import { isWatched } from './isWatched'
import type { WingFuLingComp } from './WingFuLingComp'
import { WingProxy } from './WingProxy'

/**
 * Milliseconds between automatic attempts. This is shorter than the time a result takes to be
 * seen, so results overlap while the loop runs.
 */
const attemptMs = 1000
/** Milliseconds until the player has seen the result of an attempt. */
const resultMs = 2600

/** The six enchantments. The player selects one to improve it. */
export class WingFuLingUpComp extends WingFuLingUpCompUI {
  /**
   * Slot from 0 to 5. It indexes the levels, finds the table row and goes to the server as it is.
   */
  private selected = 0
  private preview!: FigurePreview

  override onCreate() {
    this.preview = new FigurePreview(this.nd_winganim)
    // Every slot starts with index 0, so each needs its own before a tap or a redraw reads `idx`.
    for (const [index, slot] of this.slots.entries()) slot.setIdx(index)
    this.nd_res0.setShowMode(ResInfoShowMode.SHOW_NUM)
    this.nd_res1.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  private get slots() {
    return Array.from({ length: 6 }, (_, index) => this.getChild(`nd_fulingattr${index}`) as WingFuLingComp)
  }

  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_fuling, () => this.attemptByHand())
    panel.onSureTap(this.btn_yjfl, () => this.start())
    panel.onTap(this.btn_tingzhi, () => this.stop())
    for (const slot of this.slots) panel.onTap(slot, () => this.setOutInfo(slot.idx))
    panel.onEvent('EVENT_WING_INFO', () => this.refresh())
    panel.onEvent('EVENT_WING_INJECT', (_, result) => this.showResult(result))
    panel.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showCosts())
    // Without this, the loop would go on sending attempts that the server turns down. Refusals of
    // other requests leave it running.
    panel.onEvent('EVENT_REFUSED', (_, { route }: RespErr) => route === 'ReqWingInject' && this.stop())
  }

  /** Selects a slot. */
  setOutInfo(slot: number) {
    this.selected = slot
    this.refresh()
  }

  /**
   * Empty until the wing info has arrived, which is why readers fall back to level 0.
   */
  private get levels() {
    return GData.myWingDataPool.wingInfo?.inject ?? []
  }

  /** The row of the next enchantment; none if the slot has its highest level. */
  private get next() {
    // With slot 2 at level 3, this looks up level 4 of slot 2.
    return enchantRow(this.selected, (this.levels[this.selected] ?? 0) + 1)
  }

  private refresh() {
    for (const slot of this.slots) slot.setInfo(this.levels[slot.idx] ?? 0, slot.idx === this.selected)
    this.preview.show(GData.myWingDataPool.skinRow?.show_skin ?? '')
    this.showCosts()
  }

  /**
   * Also runs alone when resources change. In a slot at its highest level it switches the page and
   * leaves the cost labels untouched, as there is no row to fill them from.
   */
  private showCosts() {
    this.nd_res0.setInfo(GData.myUserInfoPool.getRes(ResType.GOLD))
    this.nd_res1.setInfo(GData.myUserInfoPool.getRes(ResType.SHUIDISHI))
    const { next } = this
    this.c2.page = next ? 0 : 1
    if (!next) return
    this.nd_cost0.setInfoItem(next.cost[0]!)
    this.nd_cost1.setInfoItem(next.cost[1]!)
    // A rate of 2500 appears as 25.
    this.lbl_per.setVar('value', next.rate / 100).flushVars()
    showAttribute(next.attr[0]!, this.lbl_next)
  }

  // --- attempts

  private attemptByHand() {
    // Ends the loop first, so that the flag in the pool is off and the result plays with all its
    // lights.
    this.stop()
    this.attempt()
  }

  private start() {
    celebrations.hold(this)
    this.c1.page = 1
    GData.myWingDataPool.wingautofuling = true
    GTime.pacedLoop(attemptMs, this, this.goOn)
  }

  /**
   * Undoes everything that `start` sets up. It also runs when no loop is active, for example each
   * time the panel refreshes, so nothing here may rely on a running loop. The timer is found by
   * the same pair of object and method that started it.
   */
  stop() {
    this.c1.page = 0
    GData.myWingDataPool.wingautofuling = false
    GTime.clear(this, this.goOn)
    celebrations.release(this)
  }

  private goOn() {
    if (isWatched()) this.attempt()
    else this.stop()
  }

  /**
   * Stops if there is no further level or an item is lacking; in the second case it also shows
   * where to get the item and asks for a gift offer. Otherwise it only sends the request, and
   * `showResult` follows with the answer.
   */
  private attempt() {
    const { next } = this
    if (!next) return this.stop()
    const short = GData.myBagInfoPool.checkItemsEnough(next.cost)
    if (!short) return WingProxy.reqWingInject(this.selected)
    this.stop()
    GFun.showGetWay(short)
    GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.DROP_STONES)
  }

  // --- results

  /**
   * Plays a light at the slot, then one that runs to the wings, then the result. Automatic attempts leave out the
   * second light.
   */
  private showResult({ index, success }: RespWingInject) {
    const pool = GData.myWingDataPool
    // Remembered for the whole sequence, so that a loop started or stopped meanwhile doesn't
    // change which lights play. The closing effect reads the flag again, because by then the loop
    // may have ended.
    const isAlone = !pool.wingautofuling
    // An attempt by hand has no hold yet, so it takes one here and `letGo` gives it back after the
    // result.
    celebrations.hold(this)
    GTime.once(resultMs, this, this.letGo, null, true)
    const end = () => {
      if (!pool.wingautofuling) this.play('chibang', this.nd_anim000)
      this.play(success === 1 ? 'fulingchenggong' : 'fulingshibai', this.nd_anim001)
    }
    // The slot comes from the answer, not from the selection, which the player may have changed
    // since the request.
    this.play('jijnguang', this.getChild(`nd_anim${index}`)!, () => {
      if (!isAlone) return end()
      this.t0.play()
      this.play('liuguang', this.getChild(`nd_anim0${index}`)!, end)
    })
  }

  /** Lets celebrations continue. The new power would have covered the result. */
  private letGo() {
    // While the loop runs, the hold belongs to it and `stop` releases it. Releasing here would let
    // celebrations cover the next attempts.
    if (!GData.myWingDataPool.wingautofuling) celebrations.release(this)
  }

  private play(effect: string, place: Component, onEnd?: () => void) {
    const complete = onEnd && Handler.create(this, onEnd)
    GModule.addDisposeSpineAnim('Wing', GAnim.playSpineAnimOnce(effect, place, 0, 0, complete))
  }
}
