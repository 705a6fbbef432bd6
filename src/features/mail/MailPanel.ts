/*
 * Lists the mails with their counts, and offers to claim or delete them in bulk. Each refresh
 * takes its data from the mail pool, on opening and after mails have arrived or been removed. The
 * buttons only send requests, so the list changes when the server's messages come in. A tap on a
 * row opens the detail panel with the id of that mail.
 */
import { MailPanelUI } from '#gen/ui/Mail'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configNumber, notices } from '../../tables'
import type { MailItemComp } from './MailItemComp'
import { MailProxy } from './MailProxy'

export class MailPanel extends PanelBase<MailPanelUI> {
  static view = MailPanelUI

  override initView() {
    // The dot depends on the red point check for unclaimed attachments, so refresh doesn't touch
    // it.
    GRedPoint.show(RedPoint.MODULE_MAILFUJIAN, this.baseui.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_lingqu, this.takeAll)
    this.onSureTap(this.baseui.btn_shanchu, this.removeAll)
    this.onItem(this.baseui.ls_item, this.openMail)
    this.onEvent('EVENT_MAIL_INFO', this.refresh)
    this.onEvent('EVENT_MAIL_REMOVE', this.refresh)
    this.onEvent('EVENT_MAIL_ATTACHMENTERROR', this.showError)
  }

  override beforeAdd() {
    this.refresh()
    // Done on opening only, not in refresh, which also runs when messages arrive while the player
    // is browsing.
    this.baseui.ls_item.scrollTo(0)
  }

  private refresh() {
    // The pool sorts and filters anew at each access, so every list is read once here and then
    // reused.
    const { mails, unread, claimable, removable } = GData.myMailDataPool
    const max = configNumber('mailsKept')
    this.baseui.c1.page = mails.length ? 1 : 0
    this.baseui.lbl_count.setVar('cur', mails.length).setVar('max', max).flushVars()
    this.baseui.lbl_weidu.setVar('value', unread.length).flushVars()
    this.baseui.ls_item.show(mails, (row, mail) => row.setInfo(mail))
    // Graying is only a hint here: takeAll and removeAll test the lists again and send nothing if
    // they are empty.
    this.baseui.btn_lingqu.grayed = !claimable.length
    this.baseui.btn_shanchu.grayed = !removable.length
  }

  private takeAll() {
    // The id 0 stands for all mails, so one request is enough.
    if (GData.myMailDataPool.claimable.length) MailProxy.reqMailAttachment(0)
  }

  private removeAll() {
    if (GData.myMailDataPool.removable.length) MailProxy.reqMailRemove(0)
  }

  private openMail({ data: row }: UIEvent<MailItemComp>) {
    GView.showUI('MailDetailPanel', { param: row.data.mail_id })
  }

  private showError(_: string, { code }: { code: number }) {
    // Code 1 has a notice of its own; all other codes share the general one.
    GFun.showMessageNotice(code === 1 ? notices.mailNotNow : notices.mailFailed)
  }
}
