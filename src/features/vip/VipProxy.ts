import { BaseProxy } from '../../net/BaseProxy'

export class VipProxy extends BaseProxy {
  /** Buys a step towards the next level; when all are there, the wait for it begins. */
  static reqBuyVip() {
    this.buy('ReqBuyVip', 'RespVipData')
  }

  static reqSpeedVip(item: number, num: number) {
    return this.ask('ReqSpeedVip', 'RespVipData', { item, num })
  }
}
