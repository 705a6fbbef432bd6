import { BaseProxy } from '../../net/BaseProxy'

export class MiniSignProxy extends BaseProxy {
  /** Takes all that a day has for the player. */
  static reqMiniCheckIn(day: number) {
    this.once('ReqMiniCheckIn', 'RespMiniCheckIn', { day })
  }
}
