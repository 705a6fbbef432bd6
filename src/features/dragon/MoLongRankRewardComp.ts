/*
 * Fills one reward row from a band of ranks: a personal reward is one list of items, a legion
 * reward is two.
 */
import { MoLongRankRewardCompUI } from '#gen/ui/MoLong'
import { type IconItem, IconSize } from '../../common/icons/IconItem'
import type { MyItemData, Row } from '../../tables'

/**
 * The values double as pages of c1, so their order must match the pages: 0 is personal, 1 is
 * legion.
 */
export enum RewardKind {
  personal,
  legion,
}

const showItem = (icon: IconItem, item: MyItemData) => icon.setInfo(item, IconSize.SIZE80)

/** The reward for a range of ranks, or a note that there is none yet. */
export class MoLongRankRewardComp extends MoLongRankRewardCompUI {
  setInfo(band: Row<'BossReward'> | undefined, kind: RewardKind) {
    this.c3.page = band ? 1 : 0
    // Without a band only c3 changes; the ranks and lists keep their earlier contents.
    if (!band) return
    this.c1.page = kind
    this.nd_rank.setInfo(band.upper, band.lower)
    if (kind === RewardKind.personal) return this.ls_rewardpersonal.show(band.personal_reward, showItem)
    this.ls_rewardlegion.show(band.legion_reward, showItem)
    this.ls_rewardtuanzhang.show(band.master_reward, showItem)
  }
}
