import { YuanShiAnimPanelUI } from '#gen/ui/YuanShi'
import { GAnim } from '../../core/GAnim'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { YuanShiProxy } from './YuanShiProxy'

/** Animations by kind of stone. The colours in their names don't match those of the stones. */
const bursts = ['kaishilv', 'kaishilan', 'kaishizi', 'kaishicheng', 'kaishihong']
const openingMs = 1000

export interface Opening {
  url: string
  /** The kind of stone, from 1. */
  idx: number
  count: number
}

/** Plays the animation of bursting stones, then requests their contents. */
export class YuanShiAnimPanel extends PanelBase<YuanShiAnimPanelUI> {
  static view = YuanShiAnimPanelUI

  override beforeAdd({ url, idx, count }: Opening) {
    GTime.clearAll(this)
    this.baseui.img_icon.url = url
    this.addDisposeAnimSpine(GAnim.playSpineAnimOnce(bursts[idx - 1]!, this.baseui.nd_anim))
    GTime.once(openingMs, this, this.open, [idx, count])
  }

  /** The panel closes by itself. */
  override onMaskTap() {}

  /** Cancels the request. If the player has left the game, it would open stones of the next player. */
  override beforeRemove() {
    GTime.clearAll(this)
  }

  private open(kind: number, count: number) {
    YuanShiProxy.reqCutStone(kind, count)
    this.removeSelf()
  }
}
