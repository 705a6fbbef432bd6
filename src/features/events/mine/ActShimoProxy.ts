import type { RespMineData } from '#gen/proto'
import { BaseProxy } from '../../../net/BaseProxy'

/** The server also tells of mines that are done. */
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

  /** Blows so many horns. */
  static reqMineSpeedUp(slot: number, num: number) {
    return this.ask('ReqMineSpeedUp', 'RespMineData', { slot, num }, isAbout(slot))
  }

  /** All idle mines become others. */
  static reqMineRefresh() {
    return this.ask('ReqMineRefresh', 'RespMineRefreshData')
  }

  /** One draw, or ten at once. */
  static reqMineLottery(num: number) {
    return this.ask('ReqMineLottery', 'RespMineLottery', { num })
  }

  static reqMineRank() {
    this.send('ReqMineRank')
  }
}
