import type { RespPayRewardAcc } from '#gen/proto'
import { type Goods, soldOutLast } from '../../common/offers'
import { GData, type PlayerPool } from '../../core/GData'

/** Today's gifts, and what the player is given for paying: today, and on how many days. */
export class MyActDailyDataPool implements PlayerPool {
  /** The days with a payment that count together; nothing while none do. */
  private recharge?: RespPayRewardAcc

  init() {
    this.recharge = undefined
  }

  // --- today

  get dailyGiftShopData(): Goods[] {
    const rows = GData.aaa.sActDailyGiftDataPool.getLines()
    return rows.map(({ shop_id }) => GData.aaa.sShopDataPool.getLine(shop_id)!)
  }

  sortGfitList(): Goods[] {
    return soldOutLast(this.dailyGiftShopData)
  }

  // --- days with a payment

  onRespPayRewardAcc(message: RespPayRewardAcc) {
    this.recharge = message
  }

  isDaysRechargeOpen(): boolean {
    return !!this.recharge?.group
  }

  isFreeRewardDone(): boolean {
    return !!this.recharge?.daily_reward
  }

  /** The tasks that run, those with their reward taken last. */
  getRechargeCfg() {
    const quests = GData.myTaskDataPool.daysRechargeTaskMap
    const rows = GData.aaa.sAccRechargeDataPool.getLines()
    const current = rows
      .filter(({ key_type }) => key_type === this.recharge?.group)
      .flatMap(({ task }) => quests.get(task) ?? [])
    return [...current.filter(({ rewarded }) => !rewarded), ...current.filter(({ rewarded }) => rewarded)]
  }
}
