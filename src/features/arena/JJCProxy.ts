import { askForFight } from '../../common/fights'
import { BaseProxy } from '../../net/BaseProxy'

export class JJCProxy extends BaseProxy {
  static reqArenaRankList() {
    this.send('ReqArenaRankList')
  }

  static reqArenaRecord() {
    this.send('ReqArenaRecord')
  }

  /** `refresh` 0 for the rivals who wait, 1 pays for others. */
  static reqArenaRival(refresh: number) {
    return this.ask('ReqArenaRival', 'RespArenaRival', { refresh })
  }

  static reqArenaFight(target: number) {
    askForFight(() => this.send('ReqArenaFight', { target }))
  }

  static reqArenaRevenge(record_id: number) {
    askForFight(() => this.send('ReqArenaRevenge', { record_id }))
  }

  /** 1 for the day, 2 for the week. */
  static reqArenaReward(reward_type: number) {
    this.once('ReqArenaReward', 'RespArenaInfo', { reward_type })
  }
}
