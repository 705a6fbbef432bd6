import { BaseProxy } from '../../../net/BaseProxy'

export class ActShimoProxy extends BaseProxy {
  /** One draw, or ten at once. */
  static reqMineLottery(num: number) {
    return this.ask('ReqMineLottery', 'RespMineLottery', { num })
  }

  static reqMineRank() {
    this.send('ReqMineRank', {})
  }
}
