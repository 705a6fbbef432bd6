import { LingDiAdPanelUI } from '#gen/ui/LingDi'
import { PanelBase } from '../../core/PanelBase'
import { type AdType, configItem } from '../../tables'
import { adRow, adsLeft, watchAd } from './ads'

/** What an ad brings. */
export class LingDiAdPanel extends PanelBase<LingDiAdPanelUI> {
  static view = LingDiAdPanelUI
  private ad!: AdType

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_get, () => {
      watchAd(this.ad)
      this.removeSelf()
    })
  }

  override beforeAdd(ad: AdType) {
    this.ad = ad
    this.baseui.nd_reward.setInfo(configItem('territoryAdReward'))
    this.baseui.lbl_count.setVar('value', adsLeft(ad)).setVar('max', adRow(ad).daily_limit).flushVars()
  }
}
