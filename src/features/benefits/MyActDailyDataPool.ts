import type { RespPayRewardAcc } from '#gen/proto'
import { type Goods, soldOutLast } from '../../common/offers'
import { GData, type PlayerPool } from '../../core/GData'

/** The daily packs, and the rewards for days with a payment. */
export class MyActDailyDataPool implements PlayerPool {
  /** The current group of rewards for days with a payment. Undefined before the first one. */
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

  /** The current tasks. Those whose reward has been claimed come last. */
  getRechargeCfg() {
    const quests = GData.myTaskDataPool.daysRechargeTaskMap
    const rows = GData.aaa.sAccRechargeDataPool.getLines()
    const current = rows
      .filter(({ key_type }) => key_type === this.recharge?.group)
      .flatMap(({ task }) => quests.get(task) ?? [])
    return [...current.filter(({ rewarded }) => !rewarded), ...current.filter(({ rewarded }) => rewarded)]
  }
}
