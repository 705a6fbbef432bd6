import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

export class WingProxy extends BaseProxy {
  /**
   * Pays for a step to the next level, or for the rank-up that is due. The next request waits for the answer to this
   * one: if a step has filled the bar, an accidental second tap would pay for the rank-up. Other changes of the wings
   * don't count as an answer.
   */
  static reqWingUpgrade() {
    const { level, exp } = GData.myWingDataPool.wingInfo ?? {}
    return this.ask('ReqWingUpgrade', 'RespWing', {}, wing => wing.level !== level || wing.exp !== exp)
  }

  /** `index` is the slot, from 0. The next attempt waits for the answer to this one. */
  static reqWingInject(index: number) {
    this.ask('ReqWingInject', 'RespWingInject', { index })
  }

  static reqWingBuySkin(skin: number) {
    this.ask('ReqWingBuySkin', 'RespWingBuySkin', { skin })
  }

  static reqWingChangeSkin(skin: number) {
    return this.once('ReqWingChangeSkin', 'RespWing', { skin }, wing => wing.skin === skin)
  }
}
