/*
 * Asks the player to confirm a purchase, either a quick gathering or another seat. The question
 * passed to beforeAdd selects the page, the price and, on confirmation, the request. Prices are
 * computed from the pool whenever they are needed, so a late answer from the server can change
 * them under an open dialog. For that case the panel remembers the quota it last displayed and
 * redraws when the pool's differs.
 */
import { FairyActTipsPanelUI } from '#gen/ui/FairyAct'
import { noticeText } from '../../../common/notice'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { GView } from '../../../core/GView'
import { PanelBase } from '../../../core/PanelBase'
import { fillTemplate } from '../../../engine/ui/template'
import { configItem, counted, type MyItemData, notices, quickYield, ResType } from '../../../tables'
import { FairyActProxy } from './FairyActProxy'

/** The questions of the dialog, one on each page. */
export enum Question {
  /**
   * The values double as page numbers of the controller c1, so their order must match the pages of
   * the dialog.
   */
  GATHER,
  SEAT,
}

const hour = 3600

/** Offers to gather the yield of some hours at once, or another seat. */
export class FairyActTipsPanel extends PanelBase<FairyActTipsPanelUI> {
  static view = FairyActTipsPanelUI
  private question = Question.GATHER
  /** How many quick gatherings were left when the player saw the price. */
  private left = 0

  override addListeners() {
    const { btn_close, btn_canel, btn_confin } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_canel, this.removeSelf)
    this.onTap(btn_confin, this.confirm)
    this.onEvent('EVENT_FAIRYACT_RECEIVE_GARDENDATA', this.updatePrice)
  }

  override beforeAdd(question: Question) {
    // Has to be set before anything is drawn, because the price and its name depend on it.
    this.question = question
    this.baseui.c1.page = question
    // Only showGather greys this button, so the seat page must not inherit an earlier greying.
    this.baseui.btn_confin.grayed = false
    if (question === Question.GATHER) this.showGather()
    else this.showSeat()
  }

  private get cost(): MyItemData {
    if (this.question === Question.SEAT) return configItem('gardenSeat')
    const { quickPrices, gardenData } = GData.myFairyActDataPool
    // With prices 0, 50 and 100 and one gathering used, the price is 50. After all three the index
    // runs past the end and the last price, 100, is shown, while the button is greyed.
    return counted(ResType.DIAMOND, quickPrices[gardenData.quick_gather_num] ?? quickPrices.at(-1)!)
  }

  private get costName() {
    return GData.myBagInfoPool.getItemInfoById(this.cost.itemid)!.name
  }

  private showGather() {
    const { c2, btn_confin, lbl_count, lbl_desc, lbl_desc_free } = this.baseui
    const pool = GData.myFairyActDataPool
    const { quickLeft, quickPrices, gardenCfg } = pool
    const time = fillTemplate('{hours}小时', { hours: gardenCfg.collect_time / hour })
    const gain = quickYield(pool.getCurEffic())
    const { count } = this.cost
    this.left = quickLeft
    // Page 0 is the text for a free gathering, page 1 the one that names a price. Both texts are
    // filled in either way.
    c2.page = count ? 1 : 0
    btn_confin.grayed = !quickLeft
    lbl_count.setVar('value', quickLeft).setVar('max', quickPrices.length).flushVars()
    lbl_desc_free.setVar('time', time).setVar('gain', gain).flushVars()
    lbl_desc
      .setVar('value', count)
      .setVar('name', this.costName)
      .setVar('time', time)
      .setVar('gain', gain)
      .flushVars()
  }

  /** The answer to the last quick gathering, which raises the price, may arrive only now. */
  private updatePrice() {
    const { quickLeft } = GData.myFairyActDataPool
    // Garden data also arrives for other reasons, such as a new yield in the store. Only a changed
    // quota alters the price, and the seat page does not depend on it.
    if (GView.isLeaving(this.name) || this.question !== Question.GATHER || quickLeft === this.left) return
    GView.surprise(this.baseui)
    this.showGather()
  }

  private showSeat() {
    this.baseui.lbl_lock.setVar('value', this.cost.count).setVar('name', this.costName).flushVars()
  }

  private confirm() {
    const pool = GData.myFairyActDataPool
    const isGather = this.question === Question.GATHER
    if (isGather && !pool.quickLeft) return GFun.showMessageNotice(notices.usedUp)
    // Stays undefined in the branches that only show a notice, so closeAfter then receives no
    // request.
    let wish: ReturnType<typeof FairyActProxy.reqGardenUnlock> | undefined
    if (!GData.myBagInfoPool.checkItemEnough(this.cost))
      GFun.showMessage(`${this.costName}${noticeText(notices.isShort)}`)
    else if (!isGather) wish = FairyActProxy.reqGardenUnlock()
    else if (pool.getCurEffic() > 0) wish = FairyActProxy.reqGardenGather(1)
    else GFun.showMessageNotice(notices.sendFairiesFirst)
    this.closeAfter(wish)
  }
}
