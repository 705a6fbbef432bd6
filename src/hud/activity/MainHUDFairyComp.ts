import { MainHUDFairyCompUI } from '#gen/ui/MainHUD'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import type { PanelBase } from '../../core/PanelBase'
import { SimpleTool } from '../../core/SimpleTool'
import { AdType, FunctionUnLockType } from '../../tables'

/** Places to fly to, as shares of the free part of the home screen. */
const places = [0, 0.25, 0.5, 0.75, 1].flatMap(x => [0, 0.33, 0.67, 1].map(y => ({ x, y })))
/** Design pixels per second. */
const speed = 100
const restMs = 3000

/** A fairy that flies about the home screen while a daily gift waits. A tap on it opens the gift. */
export class MainHUDFairyComp extends MainHUDFairyCompUI {
  private fairy?: AnimationNode
  /** Seconds. The pause before the next visit starts here. */
  private goneAt = GServer.systemTime

  override onCreate() {
    this.nd_fairy.touchable = false
    this.nd_fairy.on('tap', () => GModule.openPanel('ActivityDaily', 'ActAdGiftPanel'))
  }

  addListeners(home: PanelBase) {
    home.onEvent('EVENT_MAINHUD_AD_GIFT_CLOSE', () => this.hideAnim())
    home.onEvent('EVENT_FUNCTION_OPEN', () => this.setInfo())
  }

  /** Stops until the home screen shows again. */
  pause() {
    GTime.clearAll(this)
    this.land()
  }

  /** Runs whenever the home screen shows. */
  setInfo() {
    GTime.clearAll(this)
    if (!GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.ACT_DAILY)) return this.leave()
    GTime.loop(1000, this, this.refresh)
    if (this.fairy) this.rest()
  }

  private refresh() {
    const { todayNum } = GData.myAdsDataPool
    const pause = GData.aaa.sADDataPool.getLine(AdType.DAILY_FREE_AD)!.cd
    if (todayNum <= 0) this.leave()
    else if (!this.fairy && GServer.systemTime - this.goneAt > pause) this.showAnim()
  }

  private showAnim() {
    const { x, y } = this.choosePlace()
    this.nd_fairy.setPosition(x, y)
    this.nd_fairy.touchable = true
    const onLoaded = (node: AnimationNode) => node.playUnitAnim('idle')
    this.fairy = GAnim.getUnitAnimSpineNode(
      'xiayouling',
      undefined,
      undefined,
      this.nd_fairy,
      Handler.create(null, onLoaded),
    )
    this.rest()
  }

  private choosePlace() {
    const { x, y } = SimpleTool.randomOne(places)!
    return { x: x * this.width, y: y * this.height }
  }

  /** The gift has been claimed. */
  private hideAnim() {
    this.leave()
    this.goneAt = GServer.systemTime
  }

  private leave() {
    this.land()
    this.fairy?.release()
    this.fairy = undefined
    this.nd_fairy.touchable = false
  }

  private rest() {
    GTime.once(restMs, this, this.fly, null, true)
  }

  private fly() {
    if (!this.fairy) return
    const { nd_fairy } = this
    const goal = this.choosePlace()
    const [across, down] = [goal.x - nd_fairy.x, goal.y - nd_fairy.y]
    nd_fairy.scaleX = across < 0 ? -1 : 1
    const milliseconds = (Math.hypot(across, down) / speed) * 1000
    nd_fairy.walkTo(goal.x, goal.y, milliseconds, () => this.rest())
  }

  /** Ends her flight where she is. */
  private land() {
    const { x, y } = this.nd_fairy
    this.nd_fairy.setPosition(x, y)
  }
}
