/*
 * Shows how long the steward's contract still runs and offers to extend it. The offers and their
 * taps come from stewardOffers, which the steward's main panel uses as well. The time is redrawn
 * each second and whenever territory data arrives, so an extension shows without reopening the
 * panel.
 */
import { LingDiGuaJiXuFeiPanelUI } from '#gen/ui/LingDi'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { listenToOffers, showOffers } from './stewardOffers'

/** Renews the steward's contract. */
export class LingDiGuaJiXuFeiPanel extends PanelBase<LingDiGuaJiXuFeiPanelUI> {
  static view = LingDiGuaJiXuFeiPanelUI

  override initView() {
    this.addDisposeAnimSpine(GAnim.playSpineAnimLoop('nongfuzongguan', this.baseui.nd_anim))
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    listenToOffers(this, this.baseui)
    this.onEvent('EVENT_LINGDI_INFO', this.showTime)
  }

  override beforeAdd() {
    showOffers(this.baseui)
    this.everySecond(this.showTime)
  }

  private showTime() {
    // A missing deadline is treated as 0, and the label below never goes under zero.
    const left = GServer.getCountDown(GData.myLingDiDataPool.lingdiInfo?.auto_deadline ?? 0)
    this.baseui.lbl_countdown.text = TimeTool.formatTime5(Math.max(0, left))
  }
}
