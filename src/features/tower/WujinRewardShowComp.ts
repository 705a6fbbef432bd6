import { WujinRewardShowCompUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'

/** The reward of the next floor; with `mode` 1, that of the next floor with a greater reward. */
export class WujinRewardShowComp extends WujinRewardShowCompUI {
  setInfo(mode: 0 | 1) {
    const pool = GData.myWujinDataPool
    const { first, reward } = mode ? pool.getReawdByBest() : pool.getReawdNext()
    this.ls_show_item.show(reward, (icon, item, index) => icon.setInfo(item, index < first))
  }
}
