import { BaseProxy } from '../../net/BaseProxy'

export class ActZRZLProxy extends BaseProxy {
  /** Claims the gift of a feature. `func_id` is its `Unlock` row. */
  static reqFuncReward(func_id: number) {
    this.once('ReqFuncReward', 'RespFuncReward', { func_id })
  }
}
