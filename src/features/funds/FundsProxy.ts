import { BaseProxy } from '../../net/BaseProxy'

export class FundsProxy extends BaseProxy {
  /** Claims all rewards of a step that the player may take. */
  static reqActFund(typ: number, slot: number) {
    this.once('ReqActFund', 'RespActFund', { typ, slot })
  }
}
