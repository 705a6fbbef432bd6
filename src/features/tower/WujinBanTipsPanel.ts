/*
 * Shows the name, group description and picture of the trophy that WujinBanIconComp passes on a
 * tap.
 */
import { WujinBanTipsPanelUI } from '#gen/ui/Wujin'
import { PanelBase } from '../../core/PanelBase'
import type { Row } from '../../tables'
import { trophyPicture } from './WujinIconComp'

/** Describes a group of trophies that is excluded this week. */
export class WujinBanTipsPanel extends PanelBase<WujinBanTipsPanelUI> {
  static view = WujinBanTipsPanelUI

  /**
   * Gets the whole table row as the panel's parameter, so no lookup by id is needed.
   */
  override beforeAdd(trophy: Row<'EndlessTrophy'>) {
    const { lbl_name, lbl_desc, img_icon } = this.baseui
    lbl_name.setVar('value', trophy.name).flushVars()
    lbl_desc.setVar('value', trophy.group_desc).flushVars()
    img_icon.url = trophyPicture(trophy)
  }
}
