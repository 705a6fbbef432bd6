import { WujinBootyPanelUI } from '#gen/ui/Wujin'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { WujinProxy } from './WujinProxy'

/** Offers three trophies after the player has won a floor. If he closes the panel, he finds the same three later. */
export class WujinBootyPanel extends PanelBase<WujinBootyPanelUI> {
  static view = WujinBootyPanelUI

  override addListeners() {
    const { btn_close, btn_cancel, btn_confin } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onSureTap(btn_cancel, () => this.choose(0))
    this.onSureTap(btn_confin, this.confirm)
    for (const [index, trophy] of this.offers.entries()) this.onTap(trophy, () => this.select(index))
    this.onEvent('EVENT_WUJIN_RECEIVE', this.onTrophies)
  }

  override beforeAdd() {
    for (const [index, trophy] of this.offers.entries())
      trophy.setInfo(GData.myWujinDataPool.trophyChoiceList[index])
    this.baseui.nd_items.setInfo()
    this.select(0)
  }

  private get offers() {
    const { nd_select1, nd_select2, nd_select3 } = this.baseui
    return [nd_select1, nd_select2, nd_select3]
  }

  private get selected() {
    return GData.myWujinDataPool.trophyChoiceList[this.baseui.c1.page] ?? 0
  }

  /** Another place may be open now. If nothing is on offer any more, the player has chosen or the week has ended. */
  private onTrophies() {
    if (!GData.myWujinDataPool.trophyChoiceList.length) this.removeSelf()
    this.baseui.nd_items.setInfo()
  }

  private select(index: number) {
    this.baseui.c1.page = index
    this.baseui.lbl_desc.text = GData.myWujinDataPool.getTrophyDetialData(this.selected)?.desc ?? ''
  }

  private confirm() {
    const { selected } = this
    const pool = GData.myWujinDataPool
    const level = pool.getTrophyLevel(selected)
    if (!pool.isFull) this.choose(selected)
    else if (!level) {
      GView.showUI('WujinBootyReplacePanel', { param: selected })
      this.removeSelf()
    } else if (level >= (pool.getTrophyDetialData(selected)?.lv_limit ?? 0))
      GFun.showMessageNotice(notices.trophyHighest)
    else this.choose(selected)
  }

  private choose(id: number) {
    WujinProxy.reqEndlessTrophyChoice(id)
    this.removeSelf()
  }
}
