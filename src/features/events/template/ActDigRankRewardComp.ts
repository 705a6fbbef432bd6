import { ActDigRankRewardCompUI } from '#gen/ui/ActDig'
import { IconSize } from '../../../common/icons/IconItem'
import type { Row } from '../../../tables'

/** What a band of ranks brings; with a rank, the player's own line. */
export class ActDigRankRewardComp extends ActDigRankRewardCompUI {
  setInfo(band?: Row<'GardenRanking'>, rank?: number) {
    this.c2.page = band || rank ? 1 : 0
    if (rank) this.nd_rank.setInfo(rank)
    else if (band) this.nd_rank.setInfo(band.upper, band.lower)
    this.ls_items.show(band?.personal_reward ?? [], (icon, item) => icon.setInfo(item, IconSize.SIZE80))
  }
}
