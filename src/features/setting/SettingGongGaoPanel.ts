/*
 * Asks the account service for the announcement each time the panel opens and fills in the title
 * and content when `EVENT_NOTICE_DETAIL` brings the reply.
 */
import { SettingGongGaoPanelUI } from '#gen/ui/Setting'
import { PanelBase } from '../../core/PanelBase'
import type { NoticeReply } from '../../platform/accountService'
import { reqNotice } from '../../platform/accountService'

/** Shows the latest announcement. Until that has arrived, shows the previous one. */
export class SettingGongGaoPanel extends PanelBase<SettingGongGaoPanelUI> {
  static view = SettingGongGaoPanelUI
  private known?: NoticeReply

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_NOTICE_DETAIL', (_, reply: NoticeReply) => this.showNotice(reply))
  }

  override beforeAdd(reply?: NoticeReply) {
    reqNotice()
    // A reply passed by the opener replaces the remembered one; without it the remembered one is
    // shown.
    this.known = reply ?? this.known
    this.showNotice(this.known)
  }

  private showNotice(reply?: NoticeReply) {
    // Only the first entry counts. A missing reply, another code or an empty list clears both
    // fields.
    const notice = reply?.code === 200 && Array.isArray(reply.data) ? reply.data[0] : undefined
    this.baseui.lbl_title.text = notice?.title ?? ''
    this.baseui.nd_content.lbl_content.markup = notice?.content ?? ''
  }
}
