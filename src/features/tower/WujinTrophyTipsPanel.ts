/*
 * Shows name, level and description of the trophy row it is opened with. The row is static data,
 * so the level comes from the player's pool.
 */
import { WujinTrophyTipsPanelUI } from '#gen/ui/Wujin'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import type { Row } from '../../tables'

/** Describes one of the player's trophies. */
export class WujinTrophyTipsPanel extends PanelBase<WujinTrophyTipsPanelUI> {
  static view = WujinTrophyTipsPanelUI

  override beforeAdd(trophy: Row<'EndlessTrophy'>) {
    const { lbl_name, lbl_desc, lbl_level, nd_item } = this.baseui
    lbl_name.setVar('name', trophy.name).flushVars()
    lbl_name.color = CommonFunction.getQualityColor(trophy.quality)
    lbl_level.setVar('value', GData.myWujinDataPool.getTrophyLevel(trophy.id)).flushVars()
    lbl_desc.text = trophy.desc
    // The level has its own label here. Without `hasTip`, a tap on this icon doesn't open the
    // panel again.
    nd_item.setInfo(trophy, { showsLevel: false })
  }
}
