import { RankCompUI } from '#gen/ui/Common'
import { lastRank } from '../../tables'

const podium = 3

/** A rank or a range of ranks. The best three have medals. */
export class RankComp extends RankCompUI {
  /** A long range breaks after its dash. */
  setInfo(upper: number, lower = upper) {
    this.c1.page = Math.min(upper - 1, podium)
    this.img_medal.url = upper > 0 && upper <= podium ? `ui://IconCommon/medal${upper}` : ''
    const end = lower === lastRank ? '+' : `-\u200b${lower}`
    this.lbl_rank.text = upper === lower ? upper : upper + end
  }
}
