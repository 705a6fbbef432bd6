import type { Mail, RespMailRemoved, RespMails } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'

/** The player's mails, as the server sent them last. */
export class MyMailDataPool implements PlayerPool {
  private readonly mailInfo = new Map<number, Mail>()

  init() {
    this.mailInfo.clear()
  }

  onRespMails({ mails }: RespMails) {
    for (const mail of mails) this.mailInfo.set(mail.mail_id, mail)
  }

  onRespMailRemoved({ mail_id }: RespMailRemoved) {
    for (const id of mail_id) this.mailInfo.delete(id)
  }

  getMailInfoById(id: number) {
    return this.mailInfo.get(id)
  }

  /** Unread mails come before read ones; within both groups, the newest come first. */
  get mails() {
    return [...this.mailInfo.values()].sort((a, b) => a.readed - b.readed || b.send_at - a.send_at)
  }

  get unread() {
    return this.mails.filter(mail => !mail.readed)
  }

  /** Mails with unclaimed attachments. */
  get claimable() {
    return this.mails.filter(isClaimable)
  }

  /** Read mails without unclaimed attachments. One tap removes them all. */
  get removable() {
    return this.mails.filter(mail => mail.readed && !isClaimable(mail))
  }
}

export const isClaimable = (mail: Mail) => mail.attachment.length > 0 && !mail.extract
