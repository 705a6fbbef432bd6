import type { RespEquipGain } from '#gen/proto'
import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

/** Recognises the answer to a decision: the pieces no longer wait. */
const lacks =
  (ids: readonly number[]) =>
  ({ equip }: RespEquipGain) =>
    !equip.some(({ equip }) => ids.includes(equip!.id))

/** Hides the pieces at once. They come back if the server refuses the request, or if it was lost. */
async function decide(ids: readonly number[], wish: Promise<unknown>) {
  GData.myMoFaZhenDataPool.decide(...ids)
  if (!(await wish)) GData.myMoFaZhenDataPool.recall(...ids)
}

export class MoFaZhenProxy extends BaseProxy {
  static reqSummonGateSummon(num: number, is_auto: number) {
    const hasArrived = () => GData.myMoFaZhenDataPool.summons.step !== 'asked'
    return this.once('ReqSummonGateSummon', 'RespEquipGain', { num, is_auto }, hasArrived)
  }

  static reqSummonGateSummonSell(equip_id: number[]) {
    const wish = this.once('ReqSummonGateSummonSell', 'RespEquipGain', { equip_id }, lacks(equip_id))
    void decide(equip_id, wish)
  }

  /** Wears a summoned piece. */
  static reqSummonGateSummonReplace(equip_id: number) {
    const wish = this.once('ReqSummonGateSummonReplace', 'RespEquipGain', { equip_id }, lacks([equip_id]))
    void decide([equip_id], wish)
  }

  static reqSummonGateUpgrade() {
    this.ask('ReqSummonGateUpgrade', 'RespSummonGate')
  }

  static reqSummonGateUpgradeSpeed(item: number, num: number) {
    return this.ask('ReqSummonGateUpgradeSpeed', 'RespSummonGate', { item, num })
  }
}
