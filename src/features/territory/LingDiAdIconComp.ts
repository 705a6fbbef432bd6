import { LingDiAdIconCompUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { AdType } from '../../tables'

/** Leads to the reward of an ad, and shows how often the player can still get it today. */
export class LingDiAdIconComp extends LingDiAdIconCompUI {
  setInfo() {
    this.lbl_count
      .setVar('value', GData.myAdsDataPool.leftOf(AdType.LINGDI_AD))
      .setVar('max', GData.aaa.sADDataPool.getLine(AdType.LINGDI_AD)!.daily_limit)
      .flushVars()
  }
}
