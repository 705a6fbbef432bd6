import { BaseProxy } from '../../net/BaseProxy'

export class LimitFundProxy extends BaseProxy {
  /** Claims the rewards of all days that have begun. */
  static reqTimeLimitFund() {
    this.once('ReqTimeLimitFund', 'RespTimeLimitFund')
  }
}
