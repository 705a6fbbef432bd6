import { BaseProxy } from '../../net/BaseProxy'

export class LimitGiftProxy extends BaseProxy {
  /** The player has run short of something: the server may answer with an offer. */
  static reqActLimitedTimeGiftEvent(id: number) {
    this.send('ReqActLimitedTimeGiftEvent', { id })
  }
}
