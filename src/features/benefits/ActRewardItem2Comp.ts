import { ActRewardItem2CompUI } from '#gen/ui/ActivityDaily'
import { IconSize } from '../../common/icons/IconItem'
import type { MyItemData } from '../../tables'

/** Today's gift for everybody. */
export class ActRewardItem2Comp extends ActRewardItem2CompUI {
  setInfo(item: MyItemData, isTaken: boolean) {
    // An unclaimed gift shows no tips, as a tap on it claims it.
    this.nd_reward_free.setInfo(item, IconSize.SIZE80, true, isTaken)
    this.c1.page = isTaken ? 1 : 0
  }
}
