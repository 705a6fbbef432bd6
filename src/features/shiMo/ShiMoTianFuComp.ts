/*
 * Lays out talents in a fixed number of rows, so that places without a talent can say which rank
 * opens them. The row index is converted to a slot number, with a different count for borrowed
 * servitors.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoTianFuCompUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'
import { exclusiveTalents, sortedTalents } from '../../tables'

/** The talents of a servitor, and empty places for those that later ranks add. */
export class ShiMoTianFuComp extends ShiMoTianFuCompUI {
  setInfo(servitor: Servitor) {
    const { rank, share_info } = servitor
    const tables = GData.aaa
    const kind = tables.sServitorDataPool.getLine(servitor.conf_id)!
    const exclusive = exclusiveTalents(servitor)
    // Initial, later and exclusive talents: 2 + 3 + 1 gives 6 rows.
    const slots = kind.talent + tables.sServitorRankDataPool.getLine(kind.rank)!.talent + exclusive
    // Stores the sorted list in the servitor that was passed in, so its other users see this order
    // too.
    servitor.talents = sortedTalents(servitor.talents)
    const shown = Array.from({ length: slots }, (_, index) => servitor.talents[index])
    this.ls_tianfu.show(shown, (row, talent, index) => {
      // With 2 initial talents and 1 exclusive one, index 3 is slot 2 but own slot 1, which opens
      // at rank 2. At rank 1 the second argument below is 1, so the talent counts as beyond the
      // rank.
      const slot = index + 1 - kind.talent
      const ownSlot = slot - exclusive
      if (share_info) row.setShareInfo(ownSlot, ownSlot + 1 - rank, talent)
      else row.setInfo(slot, talent, exclusive)
    })
    this.ls_tianfu.element.scrollTop = 0
  }
}
