import { BaseProxy } from '../../net/BaseProxy'

export class ActZRZLProxy extends BaseProxy {
  /** The gift of a feature, by the id that opens it. */
  static reqFuncReward(func_id: number) {
    this.once('ReqFuncReward', 'RespFuncReward', { func_id })
  }
}
