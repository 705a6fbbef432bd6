import { BaseProxy } from '../../net/BaseProxy'

export class ActivityXFHDProxy extends BaseProxy {
  static reqActCheckIn(day: number) {
    this.send('ReqActCheckIn', { day })
  }
}
