import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import type { Component } from '../../engine/ui'
import type { SealFloorSlot } from './MyFYYWDataPool'

/** What a minion has left. What it brings shows once the window has closed. */
export abstract class SealEventPanel<View extends Component> extends PanelBase<View> {
  protected place!: SealFloorSlot
  /** The player has decided, and sees what comes of it. */
  protected isMet = false

  override addListeners() {
    // A new period has begun, or an answer has come too late.
    this.onEvent('EVENT_SEALMONSTERINFO_REFRESH', () => this.isMet || this.isOpen || this.removeSelf())
  }

  override beforeAdd(place: SealFloorSlot) {
    this.place = place
    this.isMet = false
  }

  override onAdded() {
    celebrations.hold(this)
  }

  override onRemoved() {
    GTime.clearAll(this)
    celebrations.release(this)
  }

  /** Whether it still stands there. */
  protected get isOpen() {
    const { slot, event } = this.place
    return GData.myFYYWDataPool.sealNowMonsterList[slot]?.event === event
  }

  protected closeIn(ms: number) {
    GTime.once(ms, this, this.removeSelf)
  }
}
