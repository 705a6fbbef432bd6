import type { ActFundData, RespActFund } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { Row } from '../../tables'

export type Step = Row<'ActFund'>

/** What a step still has for the player. */
export enum StepState {
  AHEAD,
  CLAIMABLE,
  TAKEN,
}

/** By `fund_type`. */
export const fundTypes = [1, 2, 3] as const
export type FundType = (typeof fundTypes)[number]

/** Three ladders of gifts: for the hero's level, that of the circle, and floors of the tower. */
export class MyFundsDataPool implements PlayerPool {
  private readonly funds = new Map<number, ActFundData>()

  init() {
    this.funds.clear()
  }

  /** Funds that the message leaves out stay as they are. */
  onRespActFund({ data }: RespActFund) {
    for (const fund of data) this.funds.set(fund.typ, fund)
  }

  steps(type: FundType): Step[] {
    return GData.aaa.sActFundDataPool.getLines().filter(({ fund_type }) => fund_type === type)
  }

  isBought(type: number) {
    return this.funds.get(type)?.rmb_recharged === 1
  }

  isFreeTaken({ fund_type, slot }: Step) {
    return !!this.funds.get(fund_type)?.free_dealed.includes(slot)
  }

  isPaidTaken({ fund_type, slot }: Step) {
    return !!this.funds.get(fund_type)?.rmb_dealed.includes(slot)
  }

  /** A step that has given something stays reached. */
  stateOf(step: Step): StepState {
    const isFreeTaken = this.isFreeTaken(step)
    if (!isFreeTaken && this.reached(step.fund_type) < step.param) return StepState.AHEAD
    const isEmpty = isFreeTaken && (!this.isBought(step.fund_type) || this.isPaidTaken(step))
    return isEmpty ? StepState.TAKEN : StepState.CLAIMABLE
  }

  hasReward(type: FundType) {
    return this.steps(type).some(step => this.stateOf(step) === StepState.CLAIMABLE)
  }

  /** Nothing, as long as the server has not told. */
  private reached(type: number): number {
    if (type === 1) return GData.myUserInfoPool.level
    if (type === 2) return GData.myMoFaZhenDataPool.mofazhenInfo?.level ?? 0
    return GData.myWujinDataPool.endlessData.best
  }
}
