import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import type { Component } from '../../engine/ui'
import type { SealFloorSlot } from './MyFYYWDataPool'

/** The dialog of an event that a minion has left. Its reward is shown after the dialog has closed. */
export abstract class SealEventPanel<View extends Component> extends PanelBase<View> {
  protected place!: SealFloorSlot
  /** Whether the player has decided. The dialog then stays open to show the outcome. */
  protected isMet = false

  override addListeners() {
    // The event is gone: a new period has begun, or an answer has arrived late.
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

  /** Whether the event is still at its place. */
  protected get isOpen() {
    const { slot, event } = this.place
    return GData.myFYYWDataPool.sealNowMonsterList[slot]?.event === event
  }

  protected closeIn(ms: number) {
    GTime.once(ms, this, this.removeSelf)
  }
}
