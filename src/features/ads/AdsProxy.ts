import { BaseProxy } from '../../net/BaseProxy'

export class AdsProxy extends BaseProxy {
  static reqActMonthCard(card_id: number) {
    this.send('ReqActMonthCard', { card_id })
  }
}
