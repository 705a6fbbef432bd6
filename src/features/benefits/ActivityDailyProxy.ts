import { BaseProxy } from '../../net/BaseProxy'

export class ActivityDailyProxy extends BaseProxy {
  /** Today's free gift of the recharge days. */
  static reqPayRewardAccDaily() {
    this.once('ReqPayRewardAccDaily', 'RespPayRewardAcc')
  }
}
