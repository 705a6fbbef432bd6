import { BaseProxy } from '../../net/BaseProxy'

export class PassProxy extends BaseProxy {
  /** Claims all rewards of a level that the player may take. */
  static reqWarToken(slot: number) {
    this.once('ReqWarToken', 'RespWarTokenData', { slot })
  }
}
