import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

export class MoFaZhenProxy extends BaseProxy {
  static reqSummonGateSummon(num: number, is_auto: number) {
    this.send('ReqSummonGateSummon', { num, is_auto })
  }

  static reqSummonGateSummonSell(equip_id: number[]) {
    this.send('ReqSummonGateSummonSell', { equip_id })
    GData.myMoFaZhenDataPool.decide(...equip_id)
  }

  /** Wears a summoned piece. */
  static reqSummonGateSummonReplace(equip_id: number) {
    this.send('ReqSummonGateSummonReplace', { equip_id })
    GData.myMoFaZhenDataPool.decide(equip_id)
  }

  static reqSummonGateUpgrade() {
    this.ask('ReqSummonGateUpgrade', 'RespSummonGate')
  }

  static reqSummonGateUpgradeSpeed(item: number, num: number) {
    return this.ask('ReqSummonGateUpgradeSpeed', 'RespSummonGate', { item, num })
  }
}
