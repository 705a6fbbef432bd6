/*
 * Shows both rows of candidates and requests new ones. The normal row depends on a daily number
 * and a waiting time, the high row on items or an ad. A tap passes its checks, then `redraw` asks
 * for confirmation where candidates would be lost, and then the request goes out. The new
 * candidates arrive by event, which draws the row again and plays its effect. The countdown timer
 * also tells `redrawNormal` whether the player still has to wait.
 */
import { ShiMoZhaoMuCompUI } from '#gen/ui/ShiMo'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { List } from '../../engine/ui'
import { fillTemplate } from '../../engine/ui/template'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { AdType, notices } from '../../tables'
import { RecruitPool, ShiMoProxy } from './ShiMoProxy'
import type { ShiMoZhaoMuItemComp } from './ShiMoZhaoMuItemComp'

/**
 * One key for adding, removing and testing the timer; `redrawNormal` takes its presence to mean
 * that the wait is not over.
 */
const timer = 'ShiMoZhaoMuComp'
/**
 * Key of the shop row that is offered when the items for the high row run short.
 */
const recruitOrders = 210

const rulesOf = (pool: RecruitPool) => GData.aaa.sServitorRecruitDataPool.getLine(pool)!
/**
 * Undefined as long as the pool has no entry for the row, so callers provide defaults.
 */
const infoOf = (pool: RecruitPool) => GData.myShiMoDataPool.zhaomuInfo.get(pool)

/** Two rows of candidates: normal ones, which can be replaced for free, and better ones. */
export class ShiMoZhaoMuComp extends ShiMoZhaoMuCompUI {
  override onCreate() {
    GRedPoint.show(RedPoint.MODULE_SHIMO_ZHAOMU, this.img_red)
  }

  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_get1, () => this.redrawNormal())
    panel.onTap(this.btn_get2, () => this.redrawHigh())
    panel.onTap(this.btn_get3, () => this.redrawHigh())
    panel.onTap(this.btn_free, () => this.redrawByAd())
    panel.onTap(this.btn_info, () => GView.showUI('ShiMoDescPanel'))
    panel.onEvent('EVENT_SHIMO_RECRUITINFO', () => this.setInfo())
    // Unlike the general info event, the events for a single row draw that row alone and then play
    // the effect on its cells.
    panel.onEvent('EVENT_SHIMO_RECRUIT_NORMAL', () => {
      this.showNormal()
      appear(this.ls_normal)
    })
    panel.onEvent('EVENT_SHIMO_RECRUIT_HIGH', () => {
      this.showHigh()
      appear(this.ls_high)
    })
    panel.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showCost())
  }

  stopTimer() {
    GTime.removeTimerEvent(timer)
  }

  setInfo() {
    this.showNormal()
    this.showHigh()
  }

  private showNormal() {
    const info = infoOf(RecruitPool.NORMAL)
    const candidates = info?.servitors ?? []
    this.ls_normal.show(candidates, (cell, candidate) => cell.setInfo(RecruitPool.NORMAL, candidate))
    this.lbl_leftcount.setVar('value', redrawsLeft()).flushVars()
    // The timer must be added before the direct call below. That call shows the time at once and
    // removes the timer if the wait is over; in the reverse order the timer would remain and block
    // a redraw until its next tick.
    GTime.addTimerEvent(timer, GTime.SECOND, this, this.countDown)
    this.countDown()
  }

  private countDown() {
    const left = GServer.getCountDown(infoOf(RecruitPool.NORMAL)?.next_recruit_time ?? 0)
    const value = left > 0 ? fillTemplate('{time}后', { time: TimeTool.formatTime(left) }) : '现在'
    this.lbl_countdown.setVar('value', value).flushVars()
    if (left > 0) return
    // Frees `redrawNormal`, which refuses as long as the timer exists, and lets the red dot be
    // checked now that the wait is over.
    GTime.removeTimerEvent(timer)
    GRedPoint.check(RedPoint.MODULE_SHIMO_ZHAOMU)
  }

  private showHigh() {
    const info = infoOf(RecruitPool.HIGH)
    const candidates = info?.servitors ?? []
    this.ls_high.show(candidates, (cell, candidate) => cell.setInfo(RecruitPool.HIGH, candidate))
    // With a `baodi` of 10 and a `profit` of 7 this shows 3. It doesn't fall below 1, even when
    // `profit` reaches 10.
    const left = Math.max(1, rulesOf(RecruitPool.HIGH).baodi - (info?.profit ?? 0))
    this.lbl_baodicount.setVar('value', left).flushVars()
    this.showCost()
    this.c1.page = GData.myAdsDataPool.leftOf(AdType.SHIMO_REFRESH) ? 1 : 0
  }

  private showCost() {
    const [cost] = rulesOf(RecruitPool.HIGH).cost
    const owned = GData.myBagInfoPool.getItemInfo(cost!)
    if (owned) this.nd_cost.setInfoItem(owned, cost!.count)
  }

  private redrawNormal() {
    // The daily number is tested before the timer, so a player with no redraws left isn't told to
    // wait for the countdown.
    if (redrawsLeft() <= 0) GFun.showMessageNotice(notices.noneNow)
    else if (GTime.hasTimer(timer)) GFun.showMessageNotice(notices.servitorsOnTheirWay)
    else this.redraw(RecruitPool.NORMAL, () => ShiMoProxy.reqServitorRecruitRefresh(RecruitPool.NORMAL))
  }

  private redrawHigh() {
    // A truthy result means that something is lacking, and leads to the shop instead of a request.
    if (GData.myBagInfoPool.checkItemsEnough(rulesOf(RecruitPool.HIGH).cost))
      return void GFun.showShopBuy(GData.aaa.sShopDataPool.getLine(recruitOrders))
    this.redraw(RecruitPool.HIGH, () => ShiMoProxy.reqServitorRecruitRefresh(RecruitPool.HIGH))
  }

  private redrawByAd() {
    // Goes through the store with the ad type, so the item cost isn't checked.
    this.redraw(RecruitPool.HIGH, () => GData.myStoreDataPool.reqStoreBuy(0, 1, AdType.SHIMO_REFRESH))
  }

  /** Requests new candidates. Until they arrive, the old ones can't be recruited. */
  private redraw(pool: RecruitPool, ask: () => Promise<unknown> | undefined) {
    const list = pool === RecruitPool.NORMAL ? this.ls_normal : this.ls_high
    // `ask` is a function so that the request starts after the confirmation, not before. The list
    // rests until its promise settles.
    askForFine(pool, () => void GView.restUntil(ask(), list))
  }
}

/**
 * With 5 `times` and a `daily` of 2, 3 are left. Without info from the server, none count as used.
 */
const redrawsLeft = () => rulesOf(RecruitPool.NORMAL).times - (infoOf(RecruitPool.NORMAL)?.daily ?? 0)

const appear = (list: List<ShiMoZhaoMuItemComp>) => {
  for (const cell of list.rows) cell.playEffect()
}

/**
 * Calls `redraw`, which replaces the candidates. Asks first if a fine one would be lost, or if the player has recruited
 * none, as all of them are free.
 */
function askForFine(pool: RecruitPool, redraw: () => void) {
  // A row without info has no candidates, so nothing can be lost and the redraw goes ahead without
  // a question.
  const candidates = infoOf(pool)?.servitors ?? []
  const waiting = candidates.filter(({ recruited }) => !recruited)
  // Recruited candidates are left out, as they can't be lost. With 3 candidates, a fine one among
  // those waiting leads to the first question; otherwise 3 waiting lead to the second, and 2
  // waiting to none. The length test keeps an empty row from counting as one where nobody was
  // recruited.
  if (waiting.some(({ servitors }) => GData.myShiMoDataPool.isFine(servitors!)))
    GFun.ask(noticeText(notices.losesFineServitors), redraw)
  else if (waiting.length && waiting.length === candidates.length)
    GFun.ask(noticeText(notices.losesAllServitors), redraw, ComfirmType.SHIMOREFRESH)
  else redraw()
}
