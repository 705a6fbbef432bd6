import { BaseProxy } from '../../net/BaseProxy'

export class WingProxy extends BaseProxy {
  static isStepping = false

  /**
   * A step to the next level, or the rank-up that is due. One waits for the other: a second tap, sent while the first
   * still fills a rank's bar, would pay for the rank-up.
   */
  static reqWingUpgrade() {
    if (this.isStepping) return
    this.isStepping = true
    this.send('ReqWingUpgrade')
  }

  /** The last step was answered or refused, or got lost. */
  static endStep() {
    this.isStepping = false
  }

  /** Slots count from 0. One attempt waits for the other. */
  static reqWingInject(index: number) {
    this.ask('ReqWingInject', 'RespWingInject', { index })
  }

  static reqWingBuySkin(skin: number) {
    this.send('ReqWingBuySkin', { skin })
  }

  static reqWingChangeSkin(skin: number) {
    this.send('ReqWingChangeSkin', { skin })
  }
}
