import { ActDigRankRewardCompUI } from '#gen/ui/ActDig'
import { IconSize } from '../../../common/icons/IconItem'
import type { Row } from '../../../tables'

/** The reward for a range of ranks. With `rank`, the player's own row. */
export class ActDigRankRewardComp extends ActDigRankRewardCompUI {
  setInfo(band?: Row<'GardenRanking'>, rank?: number) {
    this.c2.page = band || rank ? 1 : 0
    if (rank) this.nd_rank.setInfo(rank)
    else if (band) this.nd_rank.setInfo(band.upper, band.lower)
    this.ls_items.show(band?.personal_reward ?? [], (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
