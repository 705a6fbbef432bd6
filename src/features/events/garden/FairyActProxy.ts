import { GData } from '../../../core/GData'
import { BaseProxy } from '../../../net/BaseProxy'

export class FairyActProxy extends BaseProxy {
  /** `quick` 0 collects the store, 1 gathers the yield of some hours at once. */
  static reqGardenGather(quick: 0 | 1) {
    const known = GData.myFairyActDataPool.gardenData.quick_gather_num
    return this.ask(
      'ReqGardenGather',
      'RespGardenData',
      { quick },
      ({ quick_gather_num }) => !quick || quick_gather_num !== known,
    )
  }

  /** Replaces the fairies in the garden by those with these ids. */
  static reqGardenPuton(fairies: number[]) {
    return this.ask('ReqGardenPuton', 'RespGardenData', { fairies })
  }

  /** Buys another seat. */
  static reqGardenUnlock() {
    const known = GData.myFairyActDataPool.gardenData.unlock_slots
    return this.ask('ReqGardenUnlock', 'RespGardenData', {}, ({ unlock_slots }) => unlock_slots !== known)
  }

  /** `num` is 1 or 10. */
  static reqGardenLottory(num: number) {
    return this.ask('ReqGardenLottery', 'RespGardenLottery', { num })
  }

  static reqGardenRank() {
    this.send('ReqGardenRank')
  }
}
