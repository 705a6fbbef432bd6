/*
 * Shows a single mail and lets the player claim its attachments or delete it. The panel keeps only
 * the id it was opened with and looks the mail up in the pool for each redraw or action, because
 * the mail can be replaced or removed in the meantime. Claiming and deleting send requests, and
 * mail events bring the display up to date.
 */
import { MailDetailPanelUI } from '#gen/ui/Mail'
import { IconSize } from '../../common/icons/IconItem'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { notices } from '../../tables'
import { MailProxy } from './MailProxy'
import { isClaimable } from './MyMailDataPool'
import { contentOf, titleOf } from './mailTexts'

export class MailDetailPanel extends PanelBase<MailDetailPanelUI> {
  static view = MailDetailPanelUI
  private id = 0

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_lingqu, this.take)
    this.onSureTap(this.baseui.btn_shanchu, this.remove)
    this.onEvent('EVENT_MAIL_INFO', this.refresh)
    this.onEvent('EVENT_MAIL_ATTACHMENTERROR', this.refresh)
  }

  override beforeAdd(id: number) {
    this.id = id
    // Each mail starts at its top, wherever the text was scrolled to before.
    this.baseui.lbl_content.element.scrollTop = 0
    // The request doesn't hold up the display: refresh draws what the pool already has.
    MailProxy.reqMailOpen(id)
    this.refresh()
  }

  private refresh() {
    const mail = GData.myMailDataPool.getMailInfoById(this.id)
    // If the mail has left the pool, the last display stays, so the player can finish reading;
    // take() deals with the missing mail.
    if (!mail) return
    const items = MsgStructAdapter.getMyItemDatas(mail.attachment)
    this.baseui.lbl_title2.text = titleOf(mail)
    this.baseui.lbl_content.markup = contentOf(mail)
    this.baseui.lbl_lefttime
      .setVar('lefttime', TimeTool.formatTime2(GServer.getCountDown(mail.expire_at)))
      .flushVars()
    this.baseui.c1.page = items.length ? 0 : 1
    this.baseui.c2.page = mail.extract
    // Claimed attachments stay in the list, marked as received.
    this.baseui.ls_extract.show(items, (icon, item) => {
      icon.setInfo(item, IconSize.SIZE80)
      icon.setGetted(mail.extract === 1)
    })
  }

  private take() {
    if (GData.myMailDataPool.getMailInfoById(this.id)) return MailProxy.reqMailAttachment(this.id)
    // The mail has expired while the player was reading it.
    GFun.showMessageNotice(notices.mailLapsed)
    this.removeSelf()
  }

  private remove() {
    const mail = GData.myMailDataPool.getMailInfoById(this.id)
    // Deleting a mail with unclaimed attachments needs the player's consent, and the claim is then
    // requested before the removal.
    if (mail && isClaimable(mail)) {
      GFun.ask(noticeText(notices.deleteGiftQuestion), () => {
        MailProxy.reqMailAttachment(mail.mail_id)
        MailProxy.reqMailRemove(mail.mail_id)
        this.removeSelf()
      })
      return
    }
    // Reached for a mail with nothing to claim, and also for one that is no longer in the pool.
    MailProxy.reqMailRemove(this.id)
    this.removeSelf()
  }
}
