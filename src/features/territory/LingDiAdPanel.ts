/*
 * Shows an ad's reward and how many views are left today, and claims the reward through the
 * store's pool when the player taps the button. The ad is handed over on opening and kept for the
 * tap.
 */
import { LingDiAdPanelUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { type AdType, configItem } from '../../tables'

/** Offers the reward of an ad. */
export class LingDiAdPanel extends PanelBase<LingDiAdPanelUI> {
  static view = LingDiAdPanelUI
  private ad!: AdType

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    // Goods id 0 stands for the ad's own reward. The ad is read at the time of the tap, so it is
    // the one from the latest opening.
    this.onTap(this.baseui.btn_get, () => this.closeAfter(GData.myStoreDataPool.reqStoreBuy(0, 1, this.ad)))
  }

  override beforeAdd(ad: AdType) {
    this.ad = ad
    this.baseui.nd_reward.setInfo(configItem('territoryAdReward'))
    this.baseui.lbl_count
      .setVar('value', GData.myAdsDataPool.leftOf(ad))
      .setVar('max', GData.aaa.sADDataPool.getLine(ad)!.daily_limit)
      .flushVars()
  }
}
