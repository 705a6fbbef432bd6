/*
 * Shows the state of the steward's contract, starts and stops his work, and lists the resources he
 * may gather. The offers and rows are filled once on opening, while showHire redraws whatever
 * depends on time or on the territory, each second and at each event. The data belongs to the
 * territory pool and to steward; the panel's only memory is the page of c1, by which showHire
 * notices that a contract has ended.
 */
import { LingDiGuaJiPanelUI } from '#gen/ui/LingDi'
import { noticeText } from '../../common/notice'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configNumber, notices } from '../../tables'
import { LingDiProxy } from './LingDiProxy'
import { steward } from './steward'
import { listenToOffers, showOffers } from './stewardOffers'

/** Key of a `Description` row. */
const help = 10018

/**
 * The values are page indexes of c1.
 */
enum Hire {
  NEVER,
  ENDED,
  RUNS,
}

/** The steward. While he is hired, he sends idle farmers to the resources that the player has chosen. */
export class LingDiGuaJiPanel extends PanelBase<LingDiGuaJiPanelUI> {
  static view = LingDiGuaJiPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_LINGDIPANEL_GUAJI, this.baseui.btn_shiyong.img_red)
    this.addDisposeAnimSpine(GAnim.playSpineAnimLoop('nongfuzongguan', this.baseui.nd_anim))
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_shiyong, this.tryOut)
    this.onTap(ui.btn_buy, () => GModule.openPanel('LingDi', 'LingDiGuaJiXuFeiPanel'))
    this.onTap(ui.btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: help }))
    // The panel closes only if start reports success; otherwise it stays open.
    this.onTap(ui.btn_start, () => steward.start() && this.removeSelf())
    this.onTap(ui.btn_stop, () => steward.stop())
    listenToOffers(this, ui)
    this.onEvent('EVENT_LINGDI_INFO', this.showHire)
    this.onEvent('EVENT_LINGDI_GUAJI', this.showHire)
  }

  override beforeAdd() {
    const { wishes, kinds } = steward
    showOffers(this.baseui)
    // The index is both the kind under which a row stores its changes and the place of its wish,
    // so kinds and wishes must have the same order and length.
    this.baseui.ls_item.show(kinds, (row, kind, index) => row.setInfo(index, kind, wishes[index]!))
    GRedPoint.check(RedPoint.MODULE_LINGDIPANEL_GUAJI)
    // A contract ends by the clock, without an event, so only this regular call notices it.
    this.everySecond(this.showHire)
  }

  private showHire() {
    const { c1, c2, lbl_trytime, lbl_hiretime, lbl_countdown } = this.baseui
    const { lingdiInfo, isGuaJi, isWeary } = GData.myLingDiDataPool
    const deadline = lingdiInfo?.auto_deadline ?? 0
    const left = GServer.getCountDown(deadline)
    // No deadline means that he was never hired. Otherwise only time left above zero counts as
    // running, so at exactly 0 the contract has ended.
    const hire = !deadline ? Hire.NEVER : left > 0 ? Hire.RUNS : Hire.ENDED
    // When the contract ends, prices take the place of other buttons.
    if (this.layer && c1.page === Hire.RUNS && hire !== Hire.RUNS) GView.surprise(this.baseui)
    // Must come after the comparison above, which needs the page of the previous call.
    c1.page = hire
    c2.page = isGuaJi ? 1 : 0
    this.baseui.element.classList.toggle('weary', isWeary)
    lbl_trytime.setVar('value', TimeTool.formatTime5(configNumber('stewardTrial'))).flushVars()
    // After the deadline the countdown is negative, and the label stays at zero.
    lbl_hiretime.setVar('value', TimeTool.formatTime5(Math.max(0, left))).flushVars()
    lbl_countdown.setVar('value', TimeTool.formatTime(steward.wait, TimeTool.TYPE_MS)).flushVars()
  }

  private tryOut() {
    // The trial is requested only when the player confirms; until then nothing is sent.
    const onConfirm = Handler.create(null, () => LingDiProxy.reqLandAutoTrial())
    const question = noticeText(
      GData.myLingDiDataPool.isWeary ? notices.wearyTrialQuestion : notices.stewardTrial,
    )
    GFun.showTip2(onConfirm, undefined, question, noticeText(notices.tryHim), noticeText(notices.notYet))
  }
}
