import { YuanShiAnimPanelUI } from '#gen/ui/YuanShi'
import { GAnim } from '../../core/GAnim'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { YuanShiProxy } from './YuanShiProxy'

/** By kind. Their names do not tell the colours of the stones. */
const bursts = ['kaishilv', 'kaishilan', 'kaishizi', 'kaishicheng', 'kaishihong']
const openingMs = 1000

export interface Opening {
  url: string
  /** The kind, from 1. */
  idx: number
  count: number
}

/** Stones burst; then the server is asked what was in them. */
export class YuanShiAnimPanel extends PanelBase<YuanShiAnimPanelUI> {
  static view = YuanShiAnimPanelUI

  override beforeAdd({ url, idx, count }: Opening) {
    GTime.clearAll(this)
    this.baseui.img_icon.url = url
    this.addDisposeAnimSpine(GAnim.playSpineAnimOnce(bursts[idx - 1]!, this.baseui.nd_anim))
    GTime.once(openingMs, this, this.open, [idx, count])
  }

  /** It ends by itself. */
  override onMaskTap() {}

  /** Who has left the game meanwhile opens no stones of the next player. */
  override beforeRemove() {
    GTime.clearAll(this)
  }

  private open(kind: number, count: number) {
    YuanShiProxy.reqCutStone(kind, count)
    this.removeSelf()
  }
}
