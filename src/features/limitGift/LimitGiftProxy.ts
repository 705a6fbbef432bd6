import { BaseProxy } from '../../net/BaseProxy'

export class LimitGiftProxy extends BaseProxy {
  /** Reports that the player has run short of something. The server may answer with an offer. */
  static reqActLimitedTimeGiftEvent(id: number) {
    this.send('ReqActLimitedTimeGiftEvent', { id })
  }
}
