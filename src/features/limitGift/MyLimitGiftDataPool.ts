import type { ActLimitedTimeGift, RespActLimitedTimeGift } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import type { Shortage } from '../../tables'
import { LimitGiftProxy } from './LimitGiftProxy'

/** Gifts that are on offer for a short time. */
export class MyLimitGiftDataPool implements PlayerPool {
  /** In the order in which they came. */
  curLimitGifts: ActLimitedTimeGift[] = []
  /** The one that the offer's window shows: an index. */
  curLimitPage = 0

  init() {
    this.curLimitGifts = []
    this.curLimitPage = 0
  }

  /** Tells the server that the player has run short of something. */
  sendTimelyGiftReq(shortage: Shortage) {
    LimitGiftProxy.reqActLimitedTimeGiftEvent(shortage)
  }

  onRespActLimitedTimeGift({ gifts }: Pick<RespActLimitedTimeGift, 'gifts'>) {
    const isNews = gifts.map(gift => this.takeGift(gift)).includes(true)
    if (isNews) GEvent.dispatch('EVENT_LIMITGIFT_POP')
  }

  /** Whether the gift is new, or stays longer. */
  private takeGift(gift: ActLimitedTimeGift): boolean {
    const at = this.curLimitGifts.findIndex(({ gift_id }) => gift_id === gift.gift_id)
    const isOver = GServer.getCountDown(gift.deadline) <= 0
    if (isOver && at >= 0) {
      this.curLimitGifts.splice(at, 1)
      // The one that he looks at stays, as long as it is there.
      if (at <= this.curLimitPage) this.curLimitPage = Math.max(0, this.curLimitPage - 1)
    } else if (at >= 0) {
      this.curLimitGifts[at] = gift
    } else if (!isOver) {
      this.curLimitPage = this.curLimitGifts.push(gift) - 1
    }
    return !isOver
  }

  /** The gift that ends first. */
  getMinDeadline(): ActLimitedTimeGift | undefined {
    return this.curLimitGifts.toSorted((a, b) => a.deadline - b.deadline)[0]
  }

  removeTimeOutGift({ gift_id }: ActLimitedTimeGift) {
    this.onRespActLimitedTimeGift({ gifts: [{ gift_id, deadline: 0 }] })
    GEvent.dispatch('EVENT_LIMITGIFT_UPDATE')
  }
}
