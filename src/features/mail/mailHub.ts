/*
 * Passes the server's mail messages on to the rest of the game. The pool is updated first, then
 * the red dot is checked and the event raised, as both depend on the new mails. An error leaves
 * the pool alone and is only announced.
 */
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'

export const mailHub: HubSlice = {
  RespMails(message) {
    GData.myMailDataPool.onRespMails(message)
    GRedPoint.check(RedPoint.MODULE_MAIL)
    GEvent.dispatch('EVENT_MAIL_INFO', message)
  },

  RespMailRemoved(message) {
    GData.myMailDataPool.onRespMailRemoved(message)
    GRedPoint.check(RedPoint.MODULE_MAIL)
    GEvent.dispatch('EVENT_MAIL_REMOVE', message)
  },

  RespMailAttachmentError(message) {
    GEvent.dispatch('EVENT_MAIL_ATTACHMENTERROR', message)
  },
}
