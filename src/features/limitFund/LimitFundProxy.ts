import { BaseProxy } from '../../net/BaseProxy'

export class LimitFundProxy extends BaseProxy {
  /** Takes all days that have come. */
  static reqTimeLimitFund() {
    this.once('ReqTimeLimitFund', 'RespTimeLimitFund')
  }
}
