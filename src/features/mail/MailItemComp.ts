/*
 * Fills a row of the mail list, and keeps the mail in it so that a tap can tell which one to open.
 */
import type { Mail } from '#gen/proto'
import { MailItemCompUI } from '#gen/ui/Mail'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { isClaimable } from './MyMailDataPool'
import { titleOf } from './mailTexts'

export class MailItemComp extends MailItemCompUI {
  /**
   * Only sets the type: declare emits no field, so a value from the base class isn't overwritten.
   */
  declare data: Mail

  setInfo(mail: Mail) {
    this.data = mail
    // A read mail keeps its dot until its attachments are claimed.
    this.img_red.visible = !mail.readed || isClaimable(mail)
    this.lbl_title.text = titleOf(mail)
    this.lbl_gettime.text = TimeTool.formatTime(mail.send_at)
    this.lbl_lefttime.text = TimeTool.formatTime2(GServer.getCountDown(mail.expire_at))
    this.c1.page = mail.readed
    this.c2.page = isClaimable(mail) ? 0 : 1
  }
}
