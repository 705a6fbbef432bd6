import { WujinRankRewardCompUI } from '#gen/ui/Wujin'
import { IconSize } from '../../common/icons/IconItem'
import type { MyItemData } from '../../tables'

/** The reward for a range of ranks. `upper` 0 stands for a player without a rank. */
export class WujinRankRewardComp extends WujinRankRewardCompUI {
  setInfo(upper: number, lower: number, reward: readonly MyItemData[]) {
    this.c2.page = upper ? 0 : 1
    if (upper) this.nd_rank.setInfo(upper, lower)
    this.ls_items.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
