/*
 * Writes the speed of the search animation to the pool and announces each change with an event.
 * Because opening already writes 1, closing without the start button leaves the normal speed.
 */
import { TreasureJSQPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { PanelBase } from '../../core/PanelBase'

/**
 * Indexed by the page of `c1`: page 0 gives 5, page 1 gives 10.
 */
const speeds = [5, 10]

/** Chooses the speed of the search animation. Opening the panel resets it to normal. */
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
