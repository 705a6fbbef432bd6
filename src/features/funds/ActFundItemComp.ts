/*
 * Draws one step of a fund from the pool's state. It keeps the step, because `ActFundPanel` reads
 * it from the tapped row to send the claim.
 */
import { ActFundItemCompUI } from '#gen/ui/ActivityDaily'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { fillTemplate } from '../../engine/ui/template'
import { type Step, StepState } from './MyFundsDataPool'

/**
 * Indexed by `fund_type - 1`, so the order must follow the fund types. Type 3 with `param` 20
 * reads '20层'.
 */
const goals = ['{value}级', '{value}级', '{value}层']

/** A step of a fund. A tap claims all rewards that the player may take. */
export class ActFundItemComp extends ActFundItemCompUI {
  step!: Step

  setInfo(step: Step) {
    this.step = step
    const pool = GData.myFundsDataPool
    const state = pool.stateOf(step)
    // The pages follow the order of `StepState`: 0 ahead, 1 claimable, 2 taken.
    this.c1.page = state
    this.c2.page = pool.isBought(step.fund_type) ? 1 : 0
    this.lbl_num.text = fillTemplate(goals[step.fund_type - 1]!, { value: step.param })
    const hasTip = state !== StepState.CLAIMABLE
    this.nd_free.setInfo(step.free_reward[0]!, IconSize.SIZE80, true, hasTip)
    this.nd_free.setGetted(pool.isFreeTaken(step))
    this.ls_pay.show(step.pay_reward, (icon, item) => {
      icon.setInfo(item, IconSize.SIZE80, true, hasTip)
      icon.setGetted(pool.isPaidTaken(step))
    })
  }
}
