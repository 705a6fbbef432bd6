import type { TreasureArtifact } from '#gen/proto'
import { TipsTreasurePanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { configNumber, type Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { findTypes } from '../findTypes'

export interface ArtifactTipParam {
  cfg: Row<'Treasure'>
  /** The player's own artifact. */
  msg?: TreasureArtifact | null
  /** Whether to show the best possible values. */
  isPre?: boolean
}

/** The highest `treasure_type` with a place in the treasure house. The others have no flawlessness. */
const lastHoused = 4

/** Flawlessness of the player's best find of an artifact. */
const bestFound = (id: number) => GData.myTreasureDataPool?.ArtifactRecord.get(id)?.flawless

export class TipsTreasurePanel extends PanelBase<TipsTreasurePanelUI> {
  static view = TipsTreasurePanelUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  override beforeAdd({ cfg, msg, isPre }: ArtifactTipParam) {
    const { c2, nd_item, lbl_name, lbl_type, lbl_fla, ls_attr1 } = this.baseui
    const full = configNumber('flawless')
    /** Ten-thousandths; undefined if it was never found. */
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
