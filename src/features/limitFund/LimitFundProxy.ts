import { BaseProxy } from '../../net/BaseProxy'

export class LimitFundProxy extends BaseProxy {
  /** Takes the next day that has come. */
  static reqTimeLimitFund() {
    return this.ask('ReqTimeLimitFund', 'RespTimeLimitFund')
  }
}
