import { ScrollNumberCompUI } from '#gen/ui/Common'
import type { Tween } from '../../engine/tween'
import { rollNumber } from '../effects/rollNumber'

/** A number that counts up or down to its new value, with the difference beside it. */
export class ScrollNumberComp extends ScrollNumberCompUI {
  declare private roll?: Tween

  override onCreate() {
    this.touchable = false
    this.setPivot(0.5, 0.5)
  }

  setInfo(before: number, after: number) {
    const change = after - before
    this.c1.page = change > 0 ? 0 : 1
    const label = change > 0 ? this.lbl_add : this.lbl_decrease
    label.setVar('value', change).flushVars()
    this.t0.play()

    this.roll?.kill()
    this.roll = rollNumber(before, after, value => {
      this.lbl_num.text = value
    })
  }
}
