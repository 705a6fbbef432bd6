/*
 * Supplies the servitor-specific parts of the material dialog: the hint, the cost, the servitors
 * that may be consumed and the request itself. `companion` is the servitor that ranks up.
 */
import type { Servitor } from '#gen/proto'
import { MaterialPanel } from '../../common/dialogs/MaterialPanel'
import type { Material } from '../../common/icons/MaterialIcon'
import { GData } from '../../core/GData'
import { ShiMoProxy } from './ShiMoProxy'

export class ShiMoRankChoosePanel extends MaterialPanel<Servitor> {
  protected readonly hint = '选择{value}和同品质的精灵，凑满升阶所需'

  protected get cost() {
    return GData.myShiMoDataPool.getRankCost(this.companion)!
  }

  protected get others(): Material[] {
    const pool = GData.myShiMoDataPool
    return pool.getCanEatShiMoList(this.companion).map(servitor => ({
      servitor,
      worth: pool.getShiMoBanishGain(servitor),
      // All of them have the quality that the rank-up needs, so only those with a name are precious.
      dear: servitor.name || undefined,
    }))
  }

  protected rankUp(chosen: readonly Material[]) {
    // Entries without a servitor contribute no id: a servitor 7, an entry without one and a
    // servitor 9 give [7, 9].
    const eaten = chosen.flatMap(({ servitor }) => servitor?.pid ?? [])
    return ShiMoProxy.reqServitorRankUp(this.companion.pid, eaten)
  }
}
