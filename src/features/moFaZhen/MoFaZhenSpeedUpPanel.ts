/*
 * Lets the player choose how many speed-up items to spend on the wait for the next level. The
 * panel starts with the whole stock and the buttons step by one; both go through choose, which
 * limits the number before keeping and showing it. Confirming sends the kept number and closes the
 * panel without waiting for an answer.
 */
import { MoFaZhenSpeedUpPanelUI } from '#gen/ui/MoFaZhen'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { MoFaZhenProxy } from './MoFaZhenProxy'
import { speedUpItem } from './speedUpItem'

/** How many hourglasses the next level is worth. */
export class MoFaZhenSpeedUpPanel extends PanelBase<MoFaZhenSpeedUpPanelUI> {
  static view = MoFaZhenSpeedUpPanelUI
  private count = 1

  override addListeners() {
    const { btn_close, btn_confirm, btn_add, btn_reduce } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_add, () => this.choose(this.count + 1))
    this.onTap(btn_reduce, () => this.choose(this.count - 1))
    this.onTap(btn_confirm, () => {
      MoFaZhenProxy.reqSummonGateUpgradeSpeed(speedUpItem().item.itemid, this.count)
      this.removeSelf()
    })
  }

  override beforeAdd() {
    const { item, held } = speedUpItem()
    this.baseui.nd_item.setInfo({ ...item, count: held }, IconSize.SIZE100)
    this.choose(held)
  }

  /** No more than the wait takes: the server takes no others. */
  private choose(count: number) {
    const { held, seconds } = speedUpItem()
    const left = GServer.getCountDown(GData.myMoFaZhenDataPool.mofazhenInfo.next_exp_time ?? 0)
    // With 1000 left and 300 per item, the rounding up allows 4, even if 10 are held. The outer
    // limit keeps the count at 1 when nothing is held or the wait is over.
    this.count = Math.max(1, Math.min(count, held, Math.ceil(left / seconds)))
    this.baseui.lbl_count.setVar('max', held).setVar('cur', this.count).flushVars()
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime(this.count * seconds)).flushVars()
  }
}
