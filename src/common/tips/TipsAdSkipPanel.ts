/*
 * Shows the price and the remaining uses of an ad offer and turns either button into a store
 * request for that ad. `beforeAdd` keeps the ad's key, which the tap handlers read later to find
 * the cost and to buy.
 */
import { TipsAdSkipPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { AdType, notices } from '../../tables'
import type { TimedLevel } from '../timedLevel/timedLevel'

/** For each ad: the page, the text of the paying button, and the wait that may end meanwhile. */
const offers: { [ad: number]: [page: number, button: string, wait?: () => TimedLevel] } = {
  [AdType.FAIRY_LABOR]: [0, '快速派遣'],
  [AdType.MOFAZHEN_SPEED]: [1, '快速升级', () => GData.myMoFaZhenDataPool.timedLevel],
  [AdType.TREASURE_LIB_SPEED]: [2, '快速升级', () => GData.myTreasureDataPool.timedLevel],
}

/** Offers to pay instead of watching an ad. */
export class TipsAdSkipPanel extends PanelBase<TipsAdSkipPanelUI> {
  static view = TipsAdSkipPanelUI
  private ad = 0

  override addListeners() {
    const { btn_close, btn_confin, btn_canel } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confin, this.onPay)
    // The arrow calls `buy` without arguments, so nothing from the tap can end up in
    // `paysWithItem`.
    this.onTap(btn_canel, () => this.buy())
  }

  /** Key of an `AD` row. */
  override beforeAdd(ad: number) {
    const { desc, cost, daily_limit } = GData.aaa.sADDataPool.getLine(ad)!
    const { c1, btn_confin, lbl_desc, nd_res, lbl_num } = this.baseui
    // The key must be one of those in `offers`, as a missing entry cannot be destructured.
    const [page, button, wait] = offers[ad]!
    this.ad = ad
    c1.page = page
    btn_confin.title = button
    lbl_desc.markup = desc
    nd_res.setInfoItem(cost[0]!)
    lbl_num.setVar('num', GData.myAdsDataPool.leftOf(ad)).setVar('max', daily_limit).flushVars()
    // The wait is read again each second, so a changed end time counts. The panel closes once no
    // time is left.
    if (wait) this.everySecond(() => GServer.getCountDown(wait().end) > 0 || this.removeSelf())
  }

  private onPay() {
    const { cost } = GData.aaa.sADDataPool.getLine(this.ad)!
    // Only the first cost entry is checked, the same one that is displayed.
    if (GData.myBagInfoPool.checkItemEnough(cost[0]!)) return this.buy(true)
    GFun.showMessageNotice(notices.notEnough)
    this.removeSelf()
  }

  private buy(paysWithItem = false) {
    this.closeAfter(GData.myStoreDataPool.reqStoreBuy(0, 1, this.ad, paysWithItem))
  }
}
