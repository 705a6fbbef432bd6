/*
 * Asks the server to sign the player in for a day.
 */
import { BaseProxy } from '../../net/BaseProxy'

export class ActivityXFHDProxy extends BaseProxy {
  static reqActCheckIn(day: number) {
    this.once('ReqActCheckIn', 'RespActCheckIn', { day })
  }
}
