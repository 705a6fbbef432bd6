/*
 * Shows the current eggs and replaces them through a normal, a super or an advertisement refresh.
 * The first two are checked for refreshes left and for the price; all three then go through the
 * same question about good eggs and the same lock of the buttons. The view does not change with
 * the request itself but with the refresh event, after which everything is drawn again from the
 * pool. A timer renews the countdown to the next free refresh every second.
 */
import { FairyFudanPanelUI } from '#gen/ui/Fairy'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { AdType, configNumber, notices, plainEggs, ResType, refreshCost, refreshesLeft } from '../../tables'
import type { FairyFudanComp } from './FairyFudanComp'
import { EggRefresh, FairyProxy } from './FairyProxy'

/**
 * The timer is added and removed by this name, so both calls have to use the same one.
 */
const countdown = 'FAIRY_FUDANPANEL_COUNTDOWN'
/** Key of a `Description` row. */
const help = 10014
/**
 * Milliseconds for which the buttons stay locked once new eggs are there, so that nobody replaces them without seeing
 * them.
 */
const lockTime = 1000

/** The current eggs, and the buttons that replace them. */
export class FairyFudanPanel extends PanelBase<FairyFudanPanelUI> {
  static view = FairyFudanPanelUI
  /** Luck at the last update. Each refresh changes it, which tells new eggs from old ones. */
  private luck = 0

  override initView() {
    const { btn_ref, btn_highref, nd_res0 } = this.baseui
    GRedPoint.show(RedPoint.MODULE_FAIRY_NOMORLFUDAN, btn_ref.img_red)
    GRedPoint.show(RedPoint.MODULE_FAIRY_SUPERFUDAN, btn_highref.img_red)
    nd_res0.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    const { btn_close, btn_info, btn_ref, btn_highref, btn_ad, ls_fudancomp, nd_detail, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: help }))
    this.onTap(btn_ref, () => this.refresh(EggRefresh.NORMAL))
    this.onTap(btn_highref, () => this.refresh(EggRefresh.SUPER))
    this.onTap(btn_ad, () =>
      this.ask(() => GData.myStoreDataPool.reqStoreBuy(0, 1, AdType.FAIRY_EGG_REFRESH)),
    )
    this.onItem(ls_fudancomp, this.showDetail)
    this.onTap(nd_detail, () => (c1.page = 0))
    this.onEvent('EVENT_FAIRY_EGG_REFRESH', this.showState)
    // A change of resources renews only the prices, because drawing the nests again would clear
    // the timers of a reveal that is still running.
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showCosts)
  }

  override checkNeedOpen() {
    // The getter for the eggs asserts that they exist, so the panel must not open before the pool
    // has them.
    return !!GData.myFairyDataPool.fairyEgg
  }

  override beforeAdd() {
    GRedPoint.check(RedPoint.MODULE_FAIRY_FUDAN)
    GTime.addTimerEvent(countdown, GTime.SECOND, this, this.showTime)
    // Has to be set before the first showState, or the eggs that were there already would be
    // animated as new.
    this.luck = this.eggs.lucky
    // Closing the panel clears the timer that would have unlocked the buttons, so each opening
    // starts by unlocking them.
    this.lock(false)
    this.showState()
  }

  override onRemoved() {
    GTime.removeTimerEvent(countdown)
    GTime.clearAll(this)
  }

  // --- current eggs

  private get eggs() {
    return GData.myFairyDataPool.fairyEgg!
  }

  private showState() {
    const { c1, ls_fudancomp, progress_luck, lbl_left, lbl_highleft } = this.baseui
    const { eggs, lucky } = this.eggs
    const isNew = lucky !== this.luck
    this.luck = lucky
    // Closes the details, as the egg they describe may have just been replaced.
    c1.page = 0
    ls_fudancomp.show(eggs, (nest, egg, index) => nest.setInfo(index, egg, isNew))
    progress_luck.max = configNumber('eggLuckFull')
    progress_luck.value = lucky
    lbl_left.setVar('value', this.left(EggRefresh.NORMAL)).flushVars()
    lbl_highleft.setVar('value', this.left(EggRefresh.SUPER)).flushVars()
    this.showCosts()
    this.showAd()
    this.showTime()
  }

  private showTime() {
    const { lbl_freetime } = this.baseui
    // If there is no data about free normal refreshes, none is counted as available.
    const { free_num = 0, next_regen = 0 } = this.eggs.free_normal ?? {}
    const left = Math.max(0, GServer.getCountDown(next_regen))
    // With a free refresh at hand both variables are empty. Otherwise the label shows the time
    // left and the notice text.
    lbl_freetime
      .setVar('value', free_num ? '' : TimeTool.formatTime(left))
      .setVar('text', free_num ? '' : noticeText(notices.freeAgain))
      .flushVars()
  }

  private showCosts() {
    const { nd_res0, nd_res2, nd_res3, ls_fudancomp } = this.baseui
    nd_res0.setInfo(GData.myUserInfoPool.getRes(ResType.FAIRYEGG))
    nd_res2.setInfoItem(this.cost(EggRefresh.NORMAL))
    nd_res3.setInfoItem(this.cost(EggRefresh.SUPER))
    for (const nest of ls_fudancomp.rows) nest.showCost()
  }

  private showAd() {
    const { btn_ad } = this.baseui
    const { daily_limit } = GData.aaa.sADDataPool.getLine(AdType.FAIRY_EGG_REFRESH)!
    const left = GData.myAdsDataPool.leftOf(AdType.FAIRY_EGG_REFRESH)
    btn_ad.visible = left > 0
    // The first number is what is left and not what is used: with 3 of 5 left the title ends in
    // (3/5).
    btn_ad.title = `${noticeText(notices.refreshFree)}(${left}/${daily_limit})`
  }

  private showDetail({ data: nest }: UIEvent<FairyFudanComp>) {
    // Hatched eggs have negative numbers, so this one comparison turns them away together with 0,
    // before the row is read.
    if (nest.egg <= 0) return void GFun.showMessageNotice(notices.noEggThere)
    this.baseui.nd_detail.setInfo(nest.index, nest.row)
    this.baseui.c1.page = 1
  }

  // --- new eggs

  private row(kind: EggRefresh) {
    return GData.aaa.sFairyRefreshDataPool.getLine(kind)!
  }

  private used(kind: EggRefresh) {
    // The number of refreshes made so far decides both how many are left and what the next one
    // costs.
    return kind === EggRefresh.NORMAL ? this.eggs.normal_num : this.eggs.super_num
  }

  private left(kind: EggRefresh) {
    return refreshesLeft(this.row(kind), this.used(kind))
  }

  private isFree(kind: EggRefresh) {
    const { free_normal, free_super } = this.eggs
    return !!(kind === EggRefresh.NORMAL ? free_normal : free_super)?.free_num
  }

  /** A price with the count 0 is shown as free. */
  private cost(kind: EggRefresh) {
    const cost = refreshCost(this.row(kind), this.used(kind))
    // The free price is a copy, so the object that refreshCost returned keeps its own count.
    return this.isFree(kind) ? { ...cost, count: 0 } : cost
  }

  private refresh(kind: EggRefresh) {
    // The limit is checked before the price, so even a free refresh needs one that is left.
    if (!this.left(kind)) return void GFun.showMessageNotice(notices.refreshesUsedUp)
    const cost = this.cost(kind)
    if (!GData.myBagInfoPool.checkItemEnough(cost)) return GFun.showGetWay(cost)
    this.ask(() => {
      const wish = FairyProxy.reqFairyEggRefresh(kind)
      // The request is returned in either case, so the lock in ask waits for its answer even after
      // the player has been told that it is on its way.
      if (!wish.isTaken) GFun.tellOnItsWay()
      return wish
    })
  }

  private lock(isLocked: boolean) {
    const { btn_ref, btn_highref, btn_ad } = this.baseui
    for (const button of [btn_ref, btn_highref, btn_ad]) button.touchable = !isLocked
  }

  /** Replaces all eggs. Asks first if some of them are fine. */
  private ask(refresh: () => Promise<unknown> | undefined) {
    const { ls_fudancomp, nd_detail } = this.baseui
    const goOn = async () => {
      // Locking comes before the request, so that a second tap cannot send another one while the
      // first is pending.
      this.lock(true)
      await GView.restUntil(refresh(), ls_fudancomp, nd_detail)
      // Calls lock with false one second after the answer. The timer belongs to the panel, so
      // onRemoved cancels it.
      GTime.once(lockTime, this, this.lock, [false], true)
    }
    // Eggs up to and including plainEggs are replaced without a question; a single better one is
    // enough to ask.
    if (this.eggs.eggs.some(egg => egg > plainEggs)) GFun.ask(noticeText(notices.losesFineEggs), goOn)
    else void goOn()
  }
}
