/*
 * Fills a row with a band of ranks, from `upper` to `lower`, and the icons of its reward.
 */
import { JJCRewardCompUI } from '#gen/ui/JJC'
import { IconSize } from '../../common/icons/IconItem'
import type { Row } from '../../tables'

/** The reward for a range of ranks. */
export class JJCRewardComp extends JJCRewardCompUI {
  setInfo({ upper, lower, reward }: Row<'ArenaReward'>) {
    this.nd_rank.setInfo(upper, lower)
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
