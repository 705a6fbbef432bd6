import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { Component, Label } from '../../engine/ui'
import { configGroups, counted } from '../../tables'
import type { IconItem } from '../icons/IconItem'

interface SpeedUpView extends Component {
  nd_item: IconItem
  lbl_count: Label
  lbl_time: Label
  btn_add: Component
  btn_reduce: Component
  btn_confirm: Component
  btn_close: Component
}

/** The hourglass: its item, how many the player has, and the seconds that one takes off a wait. */
export function speedUpItem() {
  const [itemid, seconds] = configGroups('hourglass')[0] as [number, number]
  return { item: counted(itemid, 1), held: GData.myUserInfoPool.getRes(itemid).count, seconds }
}

/** How many hourglasses shall shorten a wait? */
export abstract class SpeedUpPanel<View extends SpeedUpView> extends PanelBase<View> {
  private count = 1

  /** When the wait ends, in seconds. */
  protected abstract getEnd(): number
  /** Asks the server. */
  protected abstract speedUp(item: number, count: number): void

  override addListeners() {
    const { btn_close, btn_confirm, btn_add, btn_reduce } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_add, () => this.choose(this.count + 1))
    this.onTap(btn_reduce, () => this.choose(this.count - 1))
    this.onTap(btn_confirm, () => {
      this.speedUp(speedUpItem().item.itemid, this.count)
      this.removeSelf()
    })
  }

  override beforeAdd() {
    const { item, held } = speedUpItem()
    this.baseui.nd_item.setInfo({ ...item, count: held }, undefined, true, false)
    this.choose(held)
  }

  /** No more than the wait takes: the server takes no others. */
  private choose(count: number) {
    const { held, seconds } = speedUpItem()
    const needed = Math.ceil(GServer.getCountDown(this.getEnd()) / seconds)
    this.count = Math.max(1, Math.min(count, held, needed))
    this.baseui.lbl_count.setVar('max', held).setVar('cur', this.count).flushVars()
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime(this.count * seconds)).flushVars()
  }
}
