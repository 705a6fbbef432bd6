import { WujinRewardShowCompUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'

/** What the next floor brings, or with 1 the next one with a greater reward. */
export class WujinRewardShowComp extends WujinRewardShowCompUI {
  setInfo(mode: 0 | 1) {
    const pool = GData.myWujinDataPool
    const { first, reward } = mode ? pool.getReawdByBest() : pool.getReawdNext()
    this.ls_show_item.show(reward, (icon, item, index) => icon.setInfo(item, index < first))
  }
}
