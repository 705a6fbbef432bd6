import { BaseProxy } from '../../net/BaseProxy'

export class FundsProxy extends BaseProxy {
  /** Takes what is the player's of a step. */
  static reqActFund(typ: number, slot: number) {
    this.once('ReqActFund', 'RespActFund', { typ, slot })
  }
}
