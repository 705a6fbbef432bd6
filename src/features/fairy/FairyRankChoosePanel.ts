/*
 * Supplies a rank-up with its price, the fairies that may be spent on it and the request that
 * spends them. The choosing itself is left to the base class.
 */
import { MaterialPanel } from '../../common/dialogs/MaterialPanel'
import type { Material } from '../../common/icons/MaterialIcon'
import { GData } from '../../core/GData'
import { fairyWorth, isDearFairy } from '../../tables'
import { FairyProxy } from './FairyProxy'
import type { OwnFairy } from './MyFairyDataPool'

export class FairyRankChoosePanel extends MaterialPanel<OwnFairy> {
  protected readonly hint = '选择{value}和其他宠物，凑满升阶所需'

  protected get cost() {
    return GData.aaa.sFairyDevelopConsumeDataPool.getLine(this.companion.msg.rank)!.cost_rank[0]!
  }

  protected get others(): Material[] {
    return GData.myFairyDataPool.fairyOwnList
      .filter(fairy => !fairy.cur && fairy !== this.companion)
      .map(fairy => ({
        fairy,
        worth: fairyWorth(fairy.cfg, fairy.msg.refund, this.cost.itemid),
        dear: isDearFairy(fairy.cfg, fairy.msg) ? fairy.cfg.name : undefined,
      }))
  }

  protected rankUp(chosen: readonly Material[]) {
    // A material without a fairy adds no id.
    const taken = chosen.flatMap(({ fairy }) => fairy?.msg.id ?? [])
    return FairyProxy.reqFairyUpgrade(this.companion.msg.id, taken)
  }
}
