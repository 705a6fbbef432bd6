import { BaseProxy } from '../../net/BaseProxy'

export class MailProxy extends BaseProxy {
  static reqMailOpen(mail_id: number) {
    this.send('ReqMailOpen', { mail_id })
  }

  /** Claims the attachments of a mail, or of all with 0. */
  static reqMailAttachment(mail_id: number) {
    this.once('ReqMailAttachment', ['RespMails', 'RespMailAttachmentError'], { mail_id })
  }

  /** Removes a mail, or with 0 all that the server lets go. */
  static reqMailRemove(mail_id: number) {
    this.send('ReqMailRemove', { mail_id })
  }
}
