import type { ActLimitedTimeGift, RespActLimitedTimeGift } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import type { Shortage } from '../../tables'
import { LimitGiftProxy } from './LimitGiftProxy'

/** Gifts that are available for a short time. */
export class MyLimitGiftDataPool implements PlayerPool {
  /** In order of arrival. */
  curLimitGifts: ActLimitedTimeGift[] = []
  /** Index of the gift that the panel shows. */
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

  /** Stores the gift, or removes it if it has expired. Returns whether it is available. */
  private takeGift(gift: ActLimitedTimeGift): boolean {
    const at = this.curLimitGifts.findIndex(({ gift_id }) => gift_id === gift.gift_id)
    const isOver = GServer.getCountDown(gift.deadline) <= 0
    if (isOver && at >= 0) {
      this.curLimitGifts.splice(at, 1)
      // Keeps the displayed gift, unless that is the expired one.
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
