import { LingDiPanelUI } from '#gen/ui/LingDi'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { AdType, FunctionUnLockType, notices } from '../../tables'
import { LingDiProxy } from './LingDiProxy'

/** The map of a land with five places for resources. It is the player's own or somebody else's. */
export class LingDiPanel extends PanelBase<LingDiPanelUI> {
  static view = LingDiPanelUI
  private mark?: AnimationNode

  override initView() {
    const { btn_guaji, btn_cangbaodong } = this.baseui
    GRedPoint.show(RedPoint.MODULE_LINGDIPANEL_GUAJI, btn_guaji.img_red)
    GRedPoint.show(RedPoint.MODULE_LINGDIPANEL_CANGBAODONG, btn_cangbaodong.img_red)
  }

  private get places() {
    const { nd_res0, nd_res1, nd_res2, nd_res3, nd_res4 } = this.baseui
    return [nd_res0, nd_res1, nd_res2, nd_res3, nd_res4]
  }

  override addListeners() {
    const { btn_close, btn_gift, btn_guaji, nd_guaji, btn_cangbaodong, nd_ad } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_gift, () => GView.showUI('LingDiGiftPanel'))
    this.onTap(nd_ad, () => GView.showUI('LingDiAdPanel', { param: AdType.LINGDI_AD }))
    this.onTap(btn_guaji, () => GModule.openPanel('LingDi', 'LingDiGuaJiPanel'))
    this.onTap(nd_guaji, this.sendStewardAway)
    this.onTap(btn_cangbaodong, () => GModule.openPanel('LingDi', 'LingDiCBDPanel'))
    this.onEvent('EVENT_LINGDI_INFO', this.showBars)
    this.onEvent('EVENT_LINGDI_RES_PANEL', this.receiveLand)
    this.onEvent('EVENT_LINGDI_RES_INFO', this.showLand)
    this.onEvent('EVENT_LINGDI_REWARD', this.fetchHarvest)
    this.onEvent('EVENT_LINGDI_RECORD', () => this.openPage('LingDiRecordPanel'))
    this.onEvent('EVENT_LINGDI_LIST', () => this.openPage('LingDiQiangDuoPanel'))
    // Until the answer arrives, the places still show the old resources, so they take no taps.
    this.onEvent('EVENT_LINGDI_CHANGING', (_, wish) => void GView.restUntil(wish, ...this.places))
    this.onEvent('EVENT_LINGDI_GIFT_UPDATE', this.showBars)
    this.onEvent('EVENT_LINGDI_GUAJI', this.showSteward)
    this.onEvent('EVENT_LINGDI_INFO', this.showSteward)
    // The hero's level rises during auto-summon, which brings the steward and visits to other lands.
    this.onEvent('EVENT_FUNCTION_OPEN', this.showBars)
    this.onEvent('EVENT_FUNCTION_OPEN', this.showSteward)
    this.onEvent('EVENT_ACT_AD', this.showBars)
    this.onEvent('EVENT_RECONNECT_FINISH', () => LingDiProxy.askAgainForLand())
    this.baseui.nd_lingdiident.addListeners(this)
  }

  override beforeAdd() {
    // When the map was last closed, it may have shown another player's land.
    LingDiProxy.reqLandResPanel(GData.myUserInfoPool.uid)
    GData.myLingDiDataPool.goHome()
    this.showLand()
    this.showSteward()
    this.everySecond(this.countDown)
  }

  override onOpen() {
    GEvent.dispatch('EVENT_LINGDI_OPEN')
  }

  override onRemoved() {
    for (const place of this.places) place.clear()
  }

  /** The player has requested the page from this screen, but may have left it since. */
  private openPage(name: 'LingDiRecordPanel' | 'LingDiQiangDuoPanel') {
    if (GView.current === this) GView.showUI(name)
  }

  private receiveLand() {
    this.showLand()
    // The tutorial may be waiting for a resource on this land.
    GEvent.dispatch('EVENT_GUIDE_REFRESH')
  }

  private showLand() {
    const { lingdiResInfo: land, isHome } = GData.myLingDiDataPool
    this.baseui.c1.page = isHome ? 0 : 1
    for (const [index, place] of this.places.entries()) place.setInfo(land?.res[index])
    this.showBars()
  }

  private showBars() {
    const { nd_lingdiident, btn_gift, nd_ad } = this.baseui
    nd_lingdiident.refresh()
    btn_gift.visible = !!GData.myLingDiDataPool.getCurGiftCfg()
    nd_ad.visible = GData.myAdsDataPool.leftOf(AdType.LINGDI_AD) > 0
    nd_ad.setInfo()
  }

  private countDown() {
    for (const place of this.places) place.showTime()
    this.fetchHarvest()
  }

  /** Runs every second. While a request is pending, another one isn't sent. */
  private fetchHarvest() {
    const { harvestAt } = GData.myLingDiDataPool
    if (harvestAt !== undefined && GServer.getCountDown(harvestAt) <= 0) LingDiProxy.reqLandReward()
  }

  // --- the steward

  private showSteward() {
    const { btn_guaji, nd_guaji, element } = this.baseui
    const isOpen = GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.LINGDIGUAJI)
    const { isGuaJi, isWeary } = GData.myLingDiDataPool
    element.classList.toggle('weary', isWeary)
    btn_guaji.visible = isOpen && !isGuaJi
    nd_guaji.visible = isOpen && isGuaJi
    if (nd_guaji.visible)
      this.mark ??= this.addDisposeAnimSpine(GAnim.playSpineAnimLoop('zidongcaiji', nd_guaji, 46, 46))
  }

  private sendStewardAway() {
    GFun.showMessageNotice(notices.stewardStopped)
    GEvent.dispatch('EVENT_LINGDI_GUAJI_END')
  }
}
