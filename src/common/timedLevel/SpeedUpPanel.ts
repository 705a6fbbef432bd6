import { SpeedUpPanelUI } from '#gen/ui/Common'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { IconSize } from '../icons/IconItem'
import { type Hurry, hourglass } from './timedLevel'

export interface Wait {
  /** End of the wait in seconds. Others may shorten it meanwhile. */
  end(): number
  /** Items that shorten it, hourglasses by default. */
  hurry?(): Hurry
  /** Sends the request. */
  speedUp(item: number, count: number): { isTaken: boolean }
}

/** Lets the player choose how many hourglasses or similar items shorten a wait. */
export class SpeedUpPanel extends PanelBase<SpeedUpPanelUI> {
  static view = SpeedUpPanelUI
  private wait!: Wait
  private count = 1

  override addListeners() {
    const { btn_close, btn_confirm, btn_add, btn_reduce } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_add, () => this.choose(this.count + 1))
    this.onTap(btn_reduce, () => this.choose(this.count - 1))
    this.onTap(btn_confirm, () => this.closeAfter(this.wait.speedUp(this.hurry.item.itemid, this.count)))
  }

  override beforeAdd(wait: Wait) {
    this.wait = wait
    const { item, held } = this.hurry
    this.baseui.nd_item.setInfo({ ...item, count: held }, IconSize.SIZE100, true, false)
    this.choose(held)
    // The maximum falls as the wait goes on.
    this.everySecond(() => {
      if (GServer.getCountDown(wait.end()) > 0) this.choose(this.count)
      else this.removeSelf()
    })
  }

  private get hurry() {
    return (this.wait.hurry ?? hourglass)()
  }

  /** Limited to the remaining wait, as the server refuses more. */
  private choose(count: number) {
    const { held, seconds } = this.hurry
    const needed = Math.ceil(GServer.getCountDown(this.wait.end()) / seconds)
    this.count = Math.max(1, Math.min(count, held, needed))
    this.baseui.lbl_count.setVar('max', held).setVar('cur', this.count).flushVars()
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime(this.count * seconds)).flushVars()
  }
}
