import { GData } from '../../../core/GData'
import { BaseProxy } from '../../../net/BaseProxy'

export class FairyActProxy extends BaseProxy {
  /** 0 takes what lies in the store, 1 gathers for hours at once. */
  static reqGardenGather(quick: 0 | 1) {
    const known = GData.myFairyActDataPool.gardenData.quick_gather_num
    return this.ask(
      'ReqGardenGather',
      'RespGardenData',
      { quick },
      ({ quick_gather_num }) => !quick || quick_gather_num !== known,
    )
  }

  /** All who shall sit in the garden. */
  static reqGardenPuton(fairies: number[]) {
    return this.ask('ReqGardenPuton', 'RespGardenData', { fairies })
  }

  /** One more seat. */
  static reqGardenUnlock() {
    const known = GData.myFairyActDataPool.gardenData.unlock_slots
    return this.ask('ReqGardenUnlock', 'RespGardenData', {}, ({ unlock_slots }) => unlock_slots !== known)
  }

  /** One draw, or ten at once. */
  static reqGardenLottory(num: number) {
    return this.ask('ReqGardenLottery', 'RespGardenLottery', { num })
  }

  static reqGardenRank() {
    this.send('ReqGardenRank')
  }
}
