/*
 * Fills the icon list with the rewards of the chest whose id is given; the id must have a line in
 * the reward table.
 */
import { JunTuanRewardCompUI } from '#gen/ui/JunTuan'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'

/** The contents of a daily chest. */
export class JunTuanRewardComp extends JunTuanRewardCompUI {
  setInfo(chest: number) {
    const { reward } = GData.aaa.sLegionRewardDataPool.getLine(chest)!
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
