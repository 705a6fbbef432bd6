import { BaseProxy } from '../../../net/BaseProxy'

export class ActDigProxy extends BaseProxy {
  /** Digs in the current layer or in the next one. */
  static reqDigDig(level: number) {
    return this.ask('ReqDigDig', 'RespDigDig', { level })
  }

  /** `num` is 1 or 10. */
  static reqDigLottery(num: number) {
    return this.ask('ReqDigLottery', 'RespDigLottery', { num })
  }

  static reqDigRank() {
    this.send('ReqDigRank')
  }
}
