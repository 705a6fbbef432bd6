/*
 * Offers two ways to get new resources, by paying an item or by using an ad. `pay` and `watch`
 * first refuse if every place is taken, then check their own conditions. After that both pass the
 * pending request to the map through EVENT_LINGDI_CHANGING, so that its places rest, and to
 * `closeAfter`. The price is redrawn on EVENT_LINGDI_INFO, but the ad's state every second,
 * because its cooldown runs with the clock.
 */
import { LingDiResReflashPanelUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { AdType, configItems, notices } from '../../tables'
import { LingDiProxy } from './LingDiProxy'
import { PlaceState } from './MyLingDiDataPool'

/** Replaces the resources on the player's land, for a price or an ad. */
export class LingDiResReflashPanel extends PanelBase<LingDiResReflashPanelUI> {
  static view = LingDiResReflashPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_reflash, this.pay)
    this.onTap(this.baseui.btn_ad, this.watch)
    this.onEvent('EVENT_ACT_AD', this.showAd)
    this.onEvent('EVENT_LINGDI_INFO', this.showPrice)
  }

  override beforeAdd() {
    this.showPrice()
    this.everySecond(this.showAd)
  }

  private get price() {
    const prices = configItems('territoryRefresh')
    // The number of refreshes so far picks the price, and past the end of the list the last one
    // holds. With prices of 10, 20 and 30, one refresh gives 20 and five give 30.
    return prices[GData.myLingDiDataPool.lingdiInfo?.res_refresh_num ?? 0] ?? prices.at(-1)!
  }

  private showPrice() {
    this.baseui.nd_cost.setInfoItem(this.price)
  }

  /**
   * Seconds until the ad can be used again; 0 if the pool has no entry for it.
   */
  private get pause() {
    const ad = GData.myAdsDataPool.curAdData.find(({ id }) => id === AdType.LINGDI_REFRESH)
    return Math.max(0, GServer.getCountDown(ad?.cooldown ?? 0))
  }

  private showAd() {
    const { btn_ad, lbl_ad_cd, lbl_count } = this.baseui
    const left = GData.myAdsDataPool.leftOf(AdType.LINGDI_REFRESH)
    lbl_count.setVar('value', left).flushVars()
    lbl_ad_cd.visible = this.pause > 0
    lbl_ad_cd.text = TimeTool.formatTime(this.pause)
    btn_ad.grayed = this.pause > 0 || !left
  }

  /**
   * Whether farmers work at every place. New resources couldn't grow anywhere then, so the player must not pay for
   * them.
   */
  private get isTaken() {
    // Looked up by uid, since the map may be showing another player's land. If the own land isn't
    // known yet, it doesn't count as taken.
    const own = GData.myLingDiDataPool.getLingdiResInfoByUid(GData.myUserInfoPool.uid)
    return !!own && own.res.every(({ status }) => status === PlaceState.AT_WORK)
  }

  private pay() {
    if (this.isTaken) return void GFun.showMessageNotice(notices.allPlacesTaken)
    if (!GData.myBagInfoPool.checkItemEnough(this.price)) return GFun.showGetWay(this.price)
    const wish = LingDiProxy.reqLandSpawn()
    GEvent.dispatch('EVENT_LINGDI_CHANGING', wish)
    this.closeAfter(wish)
  }

  private watch() {
    if (this.isTaken) return void GFun.showMessageNotice(notices.allPlacesTaken)
    if (!GData.myAdsDataPool.leftOf(AdType.LINGDI_REFRESH))
      return void GFun.showMessageNotice(notices.noneNow)
    if (this.pause > 0) return void GFun.showMessageNotice(notices.adPauses)
    const wish = GData.myStoreDataPool.reqStoreBuy(0, 1, AdType.LINGDI_REFRESH)
    GEvent.dispatch('EVENT_LINGDI_CHANGING', wish)
    this.closeAfter(wish)
  }
}
