import { FightProxy } from '../../common/fights'

export class JJCProxy extends FightProxy {
  static reqArenaRankList() {
    this.send('ReqArenaRankList')
  }

  static reqArenaRecord() {
    this.send('ReqArenaRecord')
  }

  /** `refresh` 0 requests the current rivals, 1 pays for new ones. */
  static reqArenaRival(refresh: number) {
    if (refresh) return this.ask('ReqArenaRival', 'RespArenaRival', { refresh })
    this.send('ReqArenaRival', { refresh })
  }

  static reqArenaFight(target: number) {
    this.fight('ReqArenaFight', { target })
  }

  static reqArenaRevenge(record_id: number) {
    this.fight('ReqArenaRevenge', { record_id })
  }

  /** `reward_type` 1 is the daily reward, 2 the weekly one. */
  static reqArenaReward(reward_type: number) {
    this.once('ReqArenaReward', 'RespArenaInfo', { reward_type })
  }
}
