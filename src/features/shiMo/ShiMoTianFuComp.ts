import type { Servitor } from '#gen/proto'
import { ShiMoTianFuCompUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'

const rare = 2

/** The talents, and the places of those that later ranks bring. */
export class ShiMoTianFuComp extends ShiMoTianFuCompUI {
  setInfo(servitor: Servitor) {
    const { talents, rank, sp_id, share_info } = servitor
    const tables = GData.aaa
    const kind = tables.sServitorDataPool.getLine(servitor.conf_id)!
    const exclusive = sp_id ? tables.sExclusiveServitorDataPool.getLine(sp_id)!.talent.length : 0
    const slots = kind.talent + tables.sServitorRankDataPool.getLine(kind.rank)!.talent + exclusive
    const isRare = (id: number) => tables.sServitorTalentDataPool.getLine(id)?.rare === rare
    talents.sort((a, b) => Number(isRare(b)) - Number(isRare(a)))
    const shown = Array.from({ length: slots }, (_, index) => talents[index])
    this.ls_tianfu.show(shown, (row, talent, index) => {
      const slot = index + 1 - kind.talent
      const ownSlot = slot - exclusive
      if (share_info) row.setShareInfo(ownSlot, ownSlot + 1 - rank, talent)
      else row.setInfo(slot, talent, exclusive)
    })
    this.ls_tianfu.element.scrollTop = 0
  }
}
