/*
 * Declares the mail events, whose payloads are the server's messages themselves.
 */
import type { RespMailAttachmentError, RespMailRemoved, RespMails } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_MAIL_INFO: RespMails
    EVENT_MAIL_REMOVE: RespMailRemoved
    EVENT_MAIL_ATTACHMENTERROR: RespMailAttachmentError
  }
}
