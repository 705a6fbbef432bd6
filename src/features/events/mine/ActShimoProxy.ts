import type { RespMineData } from '#gen/proto'
import { BaseProxy } from '../../../net/BaseProxy'

/** Tells the answer from messages about other mines, which the server sends when they are done. */
const isAbout =
  (slot: number) =>
  ({ mines }: RespMineData) =>
    mines.some(mine => mine.slot === slot)

export class ActShimoProxy extends BaseProxy {
  static reqMineGather(slot: number, servitor_id: number[]) {
    return this.ask('ReqMineGather', 'RespMineData', { slot, servitor_id }, isAbout(slot))
  }

  static reqMineReward(slot: number) {
    return this.once('ReqMineReward', 'RespMineData', { slot }, isAbout(slot))
  }

  /** Uses `num` horns, which shorten the work. */
  static reqMineSpeedUp(slot: number, num: number) {
    return this.ask('ReqMineSpeedUp', 'RespMineData', { slot, num }, isAbout(slot))
  }

  /** Replaces all idle mines by new ones. */
  static reqMineRefresh() {
    return this.ask('ReqMineRefresh', 'RespMineRefreshData')
  }

  /** `num` is 1 or 10. */
  static reqMineLottery(num: number) {
    return this.ask('ReqMineLottery', 'RespMineLottery', { num })
  }

  static reqMineRank() {
    this.send('ReqMineRank')
  }
}
