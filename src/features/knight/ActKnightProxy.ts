import { BaseProxy } from '../../net/BaseProxy'

export class ActKnightProxy extends BaseProxy {
  static reqKnightUpgrade(cur_level: number) {
    this.once('ReqKnightUpgrade', 'RespRole', { cur_level })
  }

  /** Today's salary. */
  static reqKnightDailyReward() {
    this.once('ReqKnightDailyReward', 'RespKnightDailyReward')
  }
}
