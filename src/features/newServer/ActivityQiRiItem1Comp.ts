import { ActivityQiRiItem1CompUI } from '#gen/ui/ActivityXFHD'
import { IconSize } from '../../common/icons/IconItem'
import type { Row } from '../../tables'
import { DayState } from './MyActivityDataPool'

/** A day of the sign-in. */
export class ActivityQiRiItem1Comp extends ActivityQiRiItem1CompUI {
  setInfo({ id, name, reward }: Row<'ActSign'>, state: DayState) {
    this.c1.page = state
    this.lbl_title.setVar('value', id).flushVars()
    this.lbl_desc.text = name
    // A claimable gift has no tooltip, as a tap claims it.
    this.nd_item.setInfo(reward[0]!, IconSize.SIZE100, true, state !== DayState.CLAIMABLE)
    this.nd_item.setGetted(state === DayState.CLAIMED)
  }
}
