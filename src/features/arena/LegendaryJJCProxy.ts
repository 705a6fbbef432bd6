import { FightProxy } from '../../common/fights'
import { GData } from '../../core/GData'

export class LegendaryJJCProxy extends FightProxy {
  static reqCrossArenaRankList() {
    this.send('ReqCrossArenaRankList')
  }

  static reqCrossArenaRecord() {
    this.send('ReqCrossArenaRecord')
  }

  /** `refresh` 0 requests the current rivals, 1 pays for new ones. */
  static reqCrossArenaRival(refresh: number) {
    if (refresh) return this.ask('ReqCrossArenaRival', 'RespCrossArenaRival', { refresh })
    this.send('ReqCrossArenaRival', { refresh })
  }

  static reqCrossArenaFight(target: number) {
    this.fight('ReqCrossArenaFight', { target })
  }

  static reqCrossArenaRevenge(record_id: number) {
    this.fight('ReqCrossArenaRevenge', { record_id })
  }

  /** `reward_type` 1 is the daily reward, 2 the weekly one. */
  static reqCrossArenaReward(reward_type: number) {
    this.once('ReqCrossArenaReward', 'RespCrossArenaInfo', { reward_type })
  }

  /** Buys another fight for today. As prices rise, the next purchase waits for the answer to this one. */
  static reqCrossArenaBuyFight() {
    const known = GData.myLegendaryJJCDataPool.arenaInfo?.buy_num
    return this.buy('ReqCrossArenaBuyFight', 'RespCrossArenaInfo', {}, ({ buy_num }) => buy_num !== known)
  }
}
