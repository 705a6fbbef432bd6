/*
 * Sends the knight requests. A promotion is answered by `RespRole`, from which the rank pool takes
 * the new level.
 */
import { BaseProxy } from '../../net/BaseProxy'

export class ActKnightProxy extends BaseProxy {
  static reqKnightUpgrade(cur_level: number) {
    this.once('ReqKnightUpgrade', 'RespRole', { cur_level })
  }

  /** Claims today's salary. */
  static reqKnightDailyReward() {
    this.once('ReqKnightDailyReward', 'RespKnightDailyReward')
  }
}
