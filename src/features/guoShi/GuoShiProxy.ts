/*
 * Sends the fruit upgrade request, paired with the answer `RespFruit`.
 */
import { BaseProxy } from '../../net/BaseProxy'

export class GuoShiProxy extends BaseProxy {
  static reqFruitUpgrade() {
    this.ask('ReqFruitUpgrade', 'RespFruit')
  }
}
