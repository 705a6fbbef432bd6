/*
 * Lets the player give up an owned trophy for a new one. The id of the new trophy arrives when the
 * panel opens and is kept until the confirm button sends it together with the id of the trophy
 * picked in `nd_items`. Until then nothing is sent, so closing leads back to the offer.
 */
import { WujinBootyReplacePanelUI } from '#gen/ui/Wujin'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { WujinProxy } from './WujinProxy'

/** All places are taken, so the player chooses which trophy the new one replaces. */
export class WujinBootyReplacePanel extends PanelBase<WujinBootyReplacePanelUI> {
  static view = WujinBootyReplacePanelUI
  private id = 0

  override addListeners() {
    this.onSureTap(this.baseui.btn_confin, this.confirm)
    this.onTap(this.baseui.btn_close, () => {
      // The offer is still unanswered here, so the player gets back to the three trophies.
      GView.showUI('WujinBootyPanel')
      this.removeSelf()
    })
    this.onEvent('EVENT_WUJIN_RECEIVE', () => {
      if (!GData.myWujinDataPool.trophyChoiceList.length) this.removeSelf()
    })
  }

  override beforeAdd(id: number) {
    this.id = id
    const { nd_items, nd_select, lbl_name, lbl_desc } = this.baseui
    const trophy = GData.myWujinDataPool.getTrophyDetialData(id)!
    nd_items.setInfo(true)
    nd_select.setInfo(trophy, { showsLevel: false })
    lbl_name.setVar('value', trophy.name).flushVars()
    lbl_name.color = CommonFunction.getQualityColor(trophy.quality)
    lbl_desc.text = trophy.desc
  }

  private confirm() {
    // The picked index must follow the order of `selectedTrophy`. An index that hits no trophy
    // gives a notice, and the panel stays open.
    const replaced = GData.myWujinDataPool.selectedTrophy[this.baseui.nd_items.selected]
    if (!replaced) return GFun.showMessageNotice(notices.chooseTrophy)
    WujinProxy.reqEndlessTrophyChoice(this.id, replaced.id)
    this.removeSelf()
  }
}
