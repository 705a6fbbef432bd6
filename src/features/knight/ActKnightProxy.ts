import { BaseProxy } from '../../net/BaseProxy'

export class ActKnightProxy extends BaseProxy {
  static reqKnightUpgrade(cur_level: number) {
    this.send('ReqKnightUpgrade', { cur_level })
  }

  /** Today's salary. */
  static reqKnightDailyReward() {
    this.send('ReqKnightDailyReward')
  }
}
