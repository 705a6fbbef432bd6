import { BaseProxy } from '../../../net/BaseProxy'

export class FairyActProxy extends BaseProxy {
  /** One draw, or ten at once. */
  static reqGardenLottory(num: number) {
    return this.ask('ReqGardenLottery', 'RespGardenLottery', { num })
  }

  static reqGardenRank() {
    this.send('ReqGardenRank', {})
  }
}
