import { BaseProxy } from '../../net/BaseProxy'

export class ActivityDailyProxy extends BaseProxy {
  /** Claims today's free gift for everybody. */
  static reqPayRewardAccDaily() {
    this.once('ReqPayRewardAccDaily', 'RespPayRewardAcc')
  }
}
