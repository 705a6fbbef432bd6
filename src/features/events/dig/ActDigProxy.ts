import { BaseProxy } from '../../../net/BaseProxy'

export class ActDigProxy extends BaseProxy {
  /** One draw, or ten at once. */
  static reqDigLottery(num: number) {
    return this.ask('ReqDigLottery', 'RespDigLottery', { num })
  }

  static reqDigRank() {
    this.send('ReqDigRank', {})
  }
}
