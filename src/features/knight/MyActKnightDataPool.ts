import type { Quest, RespRole } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { isClaimable, questOf } from '../../hud/task/MyTaskDataPool'
import type { Row } from '../../tables'

/** A promotion from one rank to another. */
export interface RankChange {
  before: Row<'RoleRank'>
  after: Row<'RoleRank'>
}

/** The hero's rank of knighthood. */
export class MyActKnightDataPool implements PlayerPool {
  curKnightLv = 0

  init() {
    this.curKnightLv = 0
  }

  onRespRole({ knight_level }: RespRole) {
    const before = this.row
    if (knight_level <= 0 || knight_level === this.curKnightLv) return
    this.curKnightLv = knight_level
    // The rank that arrives with the login is no promotion.
    if (before && this.row) GEvent.dispatch('EVENT_ACTKNIGHT_UP_SUCCESS', { before, after: this.row })
  }

  get row() {
    return GData.aaa.sRoleRankDataPool.getLine(this.curKnightLv) ?? undefined
  }

  get nextRow() {
    return GData.aaa.sRoleRankDataPool.getLine(this.curKnightLv + 1) ?? undefined
  }

  /** Tasks that lead to the next rank. */
  get tasks(): Quest[] {
    return (this.row?.quests ?? []).map(id => questOf(GData.myTaskDataPool.knightTaskMap, id))
  }

  /** Whether the hero can be promoted. */
  isTaskDone() {
    return !!this.nextRow && this.tasks.every(({ rewarded }) => rewarded)
  }

  isTaskFinish() {
    return this.tasks.some(isClaimable)
  }
}
