import { ActLimitFundItemCompUI } from '#gen/ui/ActivityDaily'
import { IconSize } from '../../common/icons/IconItem'
import type { Row } from '../../tables'

export enum DayState {
  AHEAD,
  CLAIMABLE,
  TAKEN,
}

/** A day of the fund, with its rewards. */
export class ActLimitFundItemComp extends ActLimitFundItemCompUI {
  state = DayState.AHEAD

  setInfo({ day, reward }: Row<'ActTimelyFund'>, state: DayState) {
    this.state = state
    this.c1.page = state
    this.lbl_day.setVar('value', day).flushVars()
    this.ls_reward.show(reward, (icon, item) => {
      // Claimable rewards have no tooltip, as a tap claims them.
      icon.setInfo(item, IconSize.SIZE80, true, state !== DayState.CLAIMABLE)
      icon.setGetted(state === DayState.TAKEN)
    })
  }
}
