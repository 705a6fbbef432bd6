import { BaseProxy } from '../../../net/BaseProxy'

export class ActShimoProxy extends BaseProxy {
  static reqMineGather(slot: number, servitor_id: number[]) {
    return this.ask('ReqMineGather', 'RespMineData', { slot, servitor_id })
  }

  static reqMineReward(slot: number) {
    return this.once('ReqMineReward', 'RespMineData', { slot })
  }

  /** Blows so many horns. */
  static reqMineSpeedUp(slot: number, num: number) {
    return this.ask('ReqMineSpeedUp', 'RespMineData', { slot, num })
  }

  /** All idle mines become others. */
  static reqMineRefresh() {
    return this.ask('ReqMineRefresh', 'RespMineData')
  }

  /** One draw, or ten at once. */
  static reqMineLottery(num: number) {
    return this.ask('ReqMineLottery', 'RespMineLottery', { num })
  }

  static reqMineRank() {
    this.send('ReqMineRank')
  }
}
