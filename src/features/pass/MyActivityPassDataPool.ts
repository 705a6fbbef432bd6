import type { RespWarTokenData, RespWarTokenInfo } from '#gen/proto'
import { type Goods, isSoldOut } from '../../common/offers'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { type CurrentTask, currentTasks } from '../../hud/task/chains'
import { isClaimable } from '../../hud/task/MyTaskDataPool'
import { type Row, taskChain } from '../../tables'

export type Level = Row<'WarOrder'>

/** The state of a level's rewards. */
export enum LevelState {
  AHEAD,
  CLAIMABLE,
  TAKEN,
}

/** The battle pass: a season of levels, which the player reaches with points from tasks. */
export class MyActivityPassDataPool implements PlayerPool {
  private warTokenInfo: RespWarTokenInfo['info'] = []
  private warTokenData?: RespWarTokenData

  init() {
    this.warTokenInfo = []
    this.warTokenData = undefined
  }

  onRespWarTokenInfo({ info }: RespWarTokenInfo) {
    this.warTokenInfo = info
  }

  /** Returns whether the pass has just been bought. */
  onRespWarTokenData(message: RespWarTokenData): boolean {
    const isNews = this.warTokenData?.rmb_recharged === 0 && message.rmb_recharged === 1
    this.warTokenData = message
    return isNews
  }

  /** When the season ends, as a timestamp in seconds. */
  get deadline() {
    return this.warTokenInfo[0]?.dead_line ?? 0
  }

  get isOpen() {
    return !!this.warTokenData && GServer.getCountDown(this.deadline) > 0
  }

  get isBought() {
    return this.warTokenData?.rmb_recharged === 1
  }

  /** The `OrderTask` row of the season. */
  get season() {
    return GData.aaa.sOrderTaskDataPool.getLine(this.warTokenData?.token_type ?? 0)
  }

  /** The points that the player has collected in this season. */
  get score() {
    return this.season ? GData.myUserInfoPool.getRes(this.season.exp_id).count : 0
  }

  // --- levels

  get levels(): Level[] {
    return GData.aaa.sWarOrderDataPool.getLines()
  }

  /** The highest level that can be reached with these points. */
  levelAt(score: number) {
    return this.levels.findLast(({ param }) => param <= score)?.slot ?? 0
  }

  get isHighest() {
    return this.score >= this.levels.at(-1)!.param
  }

  isFreeTaken({ slot }: Level) {
    return !!this.warTokenData?.free_dealed.includes(slot)
  }

  isPaidTaken({ slot }: Level) {
    return !!this.warTokenData?.rmb_dealed.includes(slot)
  }

  stateOf(level: Level): LevelState {
    if (!this.warTokenData || this.score < level.param) return LevelState.AHEAD
    const isEmpty = this.isFreeTaken(level) && (!this.isBought || this.isPaidTaken(level))
    return isEmpty ? LevelState.TAKEN : LevelState.CLAIMABLE
  }

  /** Index of the first level with a claimable reward, otherwise of the next level. */
  get currentIndex() {
    const { levels } = this
    const claimable = levels.findIndex(level => this.stateOf(level) === LevelState.CLAIMABLE)
    const next = claimable < 0 ? levels.findIndex(({ param }) => param >= this.score) : claimable
    return next < 0 ? levels.length - 1 : next
  }

  // --- tasks

  get tasks(): CurrentTask[] {
    const chains = (this.season?.show_task ?? []).map(taskChain)
    return currentTasks(chains, GData.myTaskDataPool.actPassTaskMap)
  }

  get hasClaimableTask() {
    return this.tasks.some(({ quest }) => isClaimable(quest))
  }

  // --- gift packs

  /** All levels with their gift packs. Packs that are sold out, also just for today, come last. */
  get packs(): { level: Level; pack: Goods }[] {
    const all = this.levels.map(level => ({
      level,
      pack: GData.aaa.sShopDataPool.getLine(level.order_shop)!,
    }))
    return all.toSorted((a, b) => Number(isSoldOut(a.pack)) - Number(isSoldOut(b.pack)))
  }

  /** Points missing until a gift pack unlocks: it needs one point more than its level. */
  missingFor({ param }: Level) {
    return Math.max(0, param + 1 - this.score)
  }
}
