import { BaseProxy } from '../../../net/BaseProxy'

export class FairyActProxy extends BaseProxy {
  /** 0 takes what lies in the store, 1 gathers for hours at once. */
  static reqGardenGather(quick: 0 | 1) {
    return this.ask('ReqGardenGather', 'RespGardenData', { quick })
  }

  /** All who shall sit in the garden. */
  static reqGardenPuton(fairies: number[]) {
    return this.ask('ReqGardenPuton', 'RespGardenData', { fairies })
  }

  /** One more seat. */
  static reqGardenUnlock() {
    return this.ask('ReqGardenUnlock', 'RespGardenData')
  }

  /** One draw, or ten at once. */
  static reqGardenLottory(num: number) {
    return this.ask('ReqGardenLottery', 'RespGardenLottery', { num })
  }

  static reqGardenRank() {
    this.send('ReqGardenRank')
  }
}
