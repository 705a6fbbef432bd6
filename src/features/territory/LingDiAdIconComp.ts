import { LingDiAdIconCompUI } from '#gen/ui/LingDi'
import { AdType } from '../../tables'
import { adRow, adsLeft } from './ads'

/** The way to what an ad brings, with how often it still does today. */
export class LingDiAdIconComp extends LingDiAdIconCompUI {
  setInfo() {
    this.lbl_count
      .setVar('value', adsLeft(AdType.LINGDI_AD))
      .setVar('max', adRow(AdType.LINGDI_AD).daily_limit)
      .flushVars()
  }
}
