import { BaseProxy } from '../../net/BaseProxy'

export class FaceBookProxy extends BaseProxy {
  /** Reports that the player has shared or visited the page of a `Share` row. */
  static reqQuestShareOK(misc: number) {
    this.send('ReqQuestShareOK', { misc })
  }
}
