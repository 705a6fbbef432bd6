import { BaseProxy } from '../../net/BaseProxy'

export class VipProxy extends BaseProxy {
  /** Buys a step towards the next level. Once all steps are bought, begins the wait for it. */
  static reqBuyVip() {
    this.buy('ReqBuyVip', 'RespVipData')
  }

  static reqSpeedVip(item: number, num: number) {
    return this.ask('ReqSpeedVip', 'RespVipData', { item, num })
  }
}
