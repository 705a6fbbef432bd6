import type { Quest, RespActCheckIn } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { daySeconds } from '../../core/TimeTool'
import { isClaimable, type QuestMap, questOf, taskRow } from '../../hud/task/MyTaskDataPool'

const days = 7

/** The state of a day of the sign-in. */
export enum DayState {
  TO_COME,
  CLAIMED,
  CLAIMABLE,
}

/** The two chains of limited tasks: rows of ActLimitedTarget. */
export const chains = [1, 2] as const

/** Data of the events in a hero's first seven days. */
export class MyActivityDataPool implements PlayerPool {
  private checkIn?: RespActCheckIn

  init() {
    this.checkIn = undefined
  }

  onRespActCheckIn(message: RespActCheckIn) {
    this.checkIn = message
  }

  /** The sign-in data. Undefined until the server has sent it, and after the week. */
  get getActChekIn() {
    return this.getTimeCountDwon() > 0 ? this.checkIn : undefined
  }

  /** Seconds until the end of the week. */
  getTimeCountDwon() {
    return this.checkIn ? GServer.getCountDown(this.checkIn.deadline) : 0
  }

  stateOf(day: number): DayState {
    const record = this.getActChekIn
    if (record?.checked_day.includes(day)) return DayState.CLAIMED
    const current = days - Math.floor(this.getTimeCountDwon() / daySeconds)
    return record && day <= current ? DayState.CLAIMABLE : DayState.TO_COME
  }

  get canSign() {
    return GData.aaa.sActSignDataPool.getLines().some(({ id }) => this.stateOf(id) === DayState.CLAIMABLE)
  }

  /** The packs of a page: 1 or 2. */
  getGiftData(type: number) {
    return GData.aaa.sDiscountGiftDataPool
      .getLines()
      .filter(({ shop_type }) => shop_type === type)
      .map(({ shop_id }) => GData.aaa.sShopDataPool.getLine(shop_id)!)
  }

  /** Tasks for the total amount that the player has paid. */
  get rechargeTask(): Quest[] {
    const ids = GData.aaa.sActRechargeAccumDataPool.getLines().map(({ task_id }) => task_id)
    return questsOf(ids, GData.myTaskDataPool.rechargeTask)
  }

  /** The targets, sorted by progress. Claimed ones come last. */
  get targetData(): Quest[] {
    const ids = GData.aaa.sActTargetBenefitsDataPool.getLines().map(({ task_id }) => task_id)
    const share = (quest: Quest) => quest.count / taskRow(quest)!.count
    return questsOf(ids, GData.myTaskDataPool.targetRewardTaskMap).sort(
      (a, b) => a.rewarded - b.rewarded || share(b) - share(a),
    )
  }

  /** The current step of a chain, or its last step if all have been claimed. */
  getXianShiTask(chain: number): Quest {
    const ids = GData.aaa.sActLimitedTargetDataPool.getLine(chain)!.task_id
    const quests = questsOf(ids, GData.myTaskDataPool.limitedTimeTaskMap)
    return quests.find(({ rewarded }) => !rewarded) ?? quests.at(-1)!
  }

  get isTargetReached() {
    return this.targetData.some(isClaimable)
  }
}

const questsOf = (ids: readonly number[], known: QuestMap) => ids.map(id => questOf(known, id))
