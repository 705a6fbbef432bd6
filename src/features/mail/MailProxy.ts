import { BaseProxy } from '../../net/BaseProxy'

export class MailProxy extends BaseProxy {
  static reqMailOpen(mail_id: number) {
    this.send('ReqMailOpen', { mail_id })
  }

  /** Claims the attachments of a mail, or with 0 those of all mails. */
  static reqMailAttachment(mail_id: number) {
    this.once('ReqMailAttachment', ['RespMails', 'RespMailAttachmentError'], { mail_id })
  }

  /** Removes a mail, or with 0 all read mails without unclaimed attachments. */
  static reqMailRemove(mail_id: number) {
    this.send('ReqMailRemove', { mail_id })
  }
}
