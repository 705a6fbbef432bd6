import { BaseProxy } from '../../../net/BaseProxy'

export class ActDigProxy extends BaseProxy {
  /** In the layer where the player is, or in the next one. */
  static reqDigDig(level: number) {
    return this.ask('ReqDigDig', 'RespDigDig', { level })
  }

  /** One draw, or ten at once. */
  static reqDigLottery(num: number) {
    return this.ask('ReqDigLottery', 'RespDigLottery', { num })
  }

  static reqDigRank() {
    this.send('ReqDigRank')
  }
}
