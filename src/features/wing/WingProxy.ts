import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

export class WingProxy extends BaseProxy {
  /**
   * A step to the next level, or the rank-up that is due: a second tap, sent while the first still fills a rank's bar,
   * would pay for the rank-up. Other changes of the wings are no answer.
   */
  static reqWingUpgrade() {
    const { level, exp } = GData.myWingDataPool.wingInfo ?? {}
    return this.ask('ReqWingUpgrade', 'RespWing', {}, wing => wing.level !== level || wing.exp !== exp)
  }

  /** Slots count from 0. One attempt waits for the other. */
  static reqWingInject(index: number) {
    this.ask('ReqWingInject', 'RespWingInject', { index })
  }

  static reqWingBuySkin(skin: number) {
    this.ask('ReqWingBuySkin', 'RespWingBuySkin', { skin })
  }

  static reqWingChangeSkin(skin: number) {
    this.send('ReqWingChangeSkin', { skin })
  }
}
