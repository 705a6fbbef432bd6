import { BaseProxy } from '../../net/BaseProxy'

export class MiniSignProxy extends BaseProxy {
  /** Claims all gifts of a day that the player may take. */
  static reqMiniCheckIn(day: number) {
    this.once('ReqMiniCheckIn', 'RespMiniCheckIn', { day })
  }
}
