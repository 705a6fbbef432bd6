import type { ActFundData, RespActFund } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { Row } from '../../tables'

export type Step = Row<'ActFund'>

/** The state of a step's rewards. */
export enum StepState {
  AHEAD,
  CLAIMABLE,
  TAKEN,
}

/** Values of `fund_type`: the hero's level, the circle's level, floors of the tower. */
export const fundTypes = [1, 2, 3] as const
export type FundType = (typeof fundTypes)[number]

/** Three funds, with gifts for the hero's level, the circle's level and the floors of the tower. */
export class MyFundsDataPool implements PlayerPool {
  private readonly funds = new Map<number, ActFundData>()

  init() {
    this.funds.clear()
  }

  /** Funds missing from the message keep their state. */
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

  /** A step stays reached once its free gift has been claimed. */
  stateOf(step: Step): StepState {
    const isFreeTaken = this.isFreeTaken(step)
    if (!isFreeTaken && this.reached(step.fund_type) < step.param) return StepState.AHEAD
    const isEmpty = isFreeTaken && (!this.isBought(step.fund_type) || this.isPaidTaken(step))
    return isEmpty ? StepState.TAKEN : StepState.CLAIMABLE
  }

  hasReward(type: FundType) {
    return this.steps(type).some(step => this.stateOf(step) === StepState.CLAIMABLE)
  }

  /** The value that the steps are compared with; 0 until the server has sent it. */
  private reached(type: number): number {
    if (type === 1) return GData.myUserInfoPool.level
    if (type === 2) return GData.myMoFaZhenDataPool.mofazhenInfo?.level ?? 0
    return GData.myWujinDataPool.endlessData.best
  }
}
