import { BaseProxy } from '../../net/BaseProxy'

export class PassProxy extends BaseProxy {
  /** Takes what is the player's of a level. */
  static reqWarToken(slot: number) {
    this.once('ReqWarToken', 'RespWarTokenData', { slot })
  }
}
