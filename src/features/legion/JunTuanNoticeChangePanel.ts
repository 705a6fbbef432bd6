/*
 * Lets the owner edit the legion's notice, starting from the current text. Sending closes the
 * window at once, without waiting for an answer.
 */
import { JunTuanNoticeChangePanelUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { JunTuanProxy } from './JunTuanProxy'
import { LegionPanel } from './LegionPanel'
import { JunTuanPos } from './MyJunTuanDataPool'

export class JunTuanNoticeChangePanel extends LegionPanel<JunTuanNoticeChangePanelUI> {
  static view = JunTuanNoticeChangePanelUI
  /**
   * Makes the base class close the window as soon as new legion data shows a lower position.
   */
  protected override readonly least = JunTuanPos.OWNER

  override addListeners() {
    super.addListeners()
    const { btn_close, btn_cancle, btn_create } = this.baseui
    for (const button of [btn_close, btn_cancle]) this.onTap(button, this.removeSelf)
    this.onTap(btn_create, this.send)
  }

  override beforeAdd() {
    // The player must be in a legion whose data has already arrived.
    this.baseui.input_notice.text = GData.myJunTuanDataPool.myJunTuanInfo!.my_legion!.notice
  }

  private send() {
    JunTuanProxy.reqLegionNotice(this.baseui.input_notice.text)
    this.removeSelf()
  }
}
