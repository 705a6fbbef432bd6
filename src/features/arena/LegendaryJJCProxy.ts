import { askForFight } from '../../common/fights'
import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

export class LegendaryJJCProxy extends BaseProxy {
  static reqCrossArenaRankList() {
    this.send('ReqCrossArenaRankList')
  }

  static reqCrossArenaRecord() {
    this.send('ReqCrossArenaRecord')
  }

  /** `refresh` 0 for the rivals who wait, 1 pays for others. */
  static reqCrossArenaRival(refresh: number) {
    return this.ask('ReqCrossArenaRival', 'RespCrossArenaRival', { refresh })
  }

  static reqCrossArenaFight(target: number) {
    askForFight(() => this.send('ReqCrossArenaFight', { target }))
  }

  static reqCrossArenaRevenge(record_id: number) {
    askForFight(() => this.send('ReqCrossArenaRevenge', { record_id }))
  }

  /** 1 for the day, 2 for the week. */
  static reqCrossArenaReward(reward_type: number) {
    this.once('ReqCrossArenaReward', 'RespCrossArenaInfo', { reward_type })
  }

  /** One more fight today. The next one is dearer, and waits for this one. */
  static reqCrossArenaBuyFight() {
    const known = GData.myLegendaryJJCDataPool.arenaInfo?.buy_num
    this.buy('ReqCrossArenaBuyFight', 'RespCrossArenaInfo', {}, ({ buy_num }) => buy_num !== known)
  }
}
