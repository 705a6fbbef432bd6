import { BaseProxy } from '../../net/BaseProxy'

export class AdsProxy extends BaseProxy {
  static reqActMonthCard(card_id: number) {
    this.once('ReqActMonthCard', 'RespActMonthCard', { card_id })
  }

  /** Claims the gift for an ad that the player has watched or may skip. */
  static reqActDailyGift(ad_id: number) {
    return this.ask('ReqActDailyGift', 'RespAd', { ad_id })
  }
}
