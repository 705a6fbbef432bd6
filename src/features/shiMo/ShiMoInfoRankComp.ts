import type { Servitor } from '#gen/proto'
import { ShiMoInfoRankCompUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'

/** Describes the next rank. Hidden if the servitor has its highest one. */
export class ShiMoInfoRankComp extends ShiMoInfoRankCompUI {
  setInfo({ conf_id, rank }: Servitor) {
    const highest = GData.aaa.sServitorDataPool.getLine(conf_id)!.rank
    const next = GData.aaa.sServitorRankDataPool.getLine(rank + 1)
    this.visible = rank < highest && !!next
    for (const [index, label] of [this.lbl_desc0, this.lbl_desc1, this.lbl_desc2].entries())
      if (next) label.text = next.desc[index] ?? ''
  }
}
