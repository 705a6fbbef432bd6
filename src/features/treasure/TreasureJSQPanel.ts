import { TreasureJSQPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { PanelBase } from '../../core/PanelBase'

const speeds = [5, 10]

/** How fast searches are shown. While the player chooses, they have their normal speed. */
export class TreasureJSQPanel extends PanelBase<TreasureJSQPanelUI> {
  static view = TreasureJSQPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_start, () => {
      this.setSpeed(speeds[this.baseui.c1.page]!)
      this.removeSelf()
    })
  }

  override beforeAdd() {
    this.setSpeed(1)
  }

  private setSpeed(speed: number) {
    GData.myTreasureDataPool.animSpeed = speed
    GEvent.dispatch('EVENT_TREASURE_SPEED_STOP')
  }
}
