import { ActPassItemCompUI } from '#gen/ui/ActivityPass'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { type Level, LevelState } from './MyActivityPassDataPool'

/** A level, with a free reward and two more for owners of the pass. A tap claims all that the player may take. */
export class ActPassItemComp extends ActPassItemCompUI {
  level!: Level

  setInfo(level: Level) {
    this.level = level
    const pass = GData.myActivityPassDataPool
    const state = pass.stateOf(level)
    const isClaimable = state === LevelState.CLAIMABLE
    this.c1.page = state
    this.c2.page = pass.isBought ? 1 : 0
    this.c3.page = level.slot === pass.levelAt(pass.score) ? 1 : 0
    this.lbl_num.text = level.slot
    this.lbl_score.text = pass.score

    const [free] = level.free_reward
    // Claimable rewards have no tooltip, as a tap anywhere on the level claims them.
    this.nd_free.setInfo(free!, IconSize.SIZE80, true, !isClaimable)
    this.nd_free.setGetted(pass.isFreeTaken(level))
    for (const [index, icon] of [this.nd_pay, this.nd_pay1].entries()) {
      icon.setInfo(level.pay_reward[index]!, IconSize.SIZE80, true, !isClaimable)
      icon.setGetted(pass.isPaidTaken(level))
    }
  }
}
