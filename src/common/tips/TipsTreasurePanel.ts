import type { TreasureArtifact } from '#gen/proto'
import { TipsTreasurePanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { configNumber, type Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { findTypes } from '../findTypes'

export interface ArtifactTipParam {
  cfg: Row<'Treasure'>
  /** The one that the player holds. */
  msg?: TreasureArtifact | null
  /** What it could become at best. */
  isPre?: boolean
}

/** By `treasure_type`. The last two have no place in the treasure house, and no flawless value. */
const lastHoused = 4

/** The best that the player has found of an artifact. */
const bestFound = (id: number) => GData.myTreasureDataPool?.ArtifactRecord.get(id)?.flawless

export class TipsTreasurePanel extends PanelBase<TipsTreasurePanelUI> {
  static view = TipsTreasurePanelUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  override beforeAdd({ cfg, msg, isPre }: ArtifactTipParam) {
    const { c2, nd_item, lbl_name, lbl_type, lbl_fla, ls_attr1 } = this.baseui
    const full = configNumber('flawless')
    /** In ten-thousandths; nothing for one that was never found. */
    const known = isPre ? full : (msg?.flawless ?? bestFound(cfg.id))
    nd_item.setInfo(0, { cfg, msg })
    lbl_name.setVar('name', cfg.name).flushVars()
    lbl_name.color = CommonFunction.getQualityColor(cfg.quality)
    lbl_type.setVar('value', findTypes[cfg.treasure_type] ?? '').flushVars()
    c2.page = known !== undefined && cfg.treasure_type <= lastHoused ? 0 : 1
    lbl_fla.setVar('value', ((known ?? 0) / 100).toFixed(2)).flushVars()
    ls_attr1.show(cfg.max_attr, (row, attribute) => row.setInfo(attribute, known ?? full))
  }
}
