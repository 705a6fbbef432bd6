import { BaseProxy } from '../../net/BaseProxy'

export class FaceBookProxy extends BaseProxy {
  /** The player has shared, or looked at, what a row of Share names. */
  static reqQuestShareOK(misc: number) {
    this.send('ReqQuestShareOK', { misc })
  }
}
