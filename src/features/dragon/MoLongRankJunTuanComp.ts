import type { LegionBossScoreLegionData } from '#gen/proto'
import { MoLongRankJunTuanCompUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'

/** A legion's row in the ranking, also for a legion without a rank. */
export class MoLongRankJunTuanComp extends MoLongRankJunTuanCompUI {
  setInfo(data?: LegionBossScoreLegionData | null) {
    this.c2.page = data?.rank ? 1 : 0
    if (!data?.rank) return
    this.nd_rank.setInfo(data.rank)
    this.lbl_name.text = GData.myCrossDataPool.getMergedLegionName(data.legion!)
    this.lbl_score.text = data.score
  }
}
