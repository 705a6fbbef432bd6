import type { RespGiftCode, RespRename } from '#gen/proto'

declare module '../../core/GEvent' {
  interface Events {
    EVENT_RENAME_RESULT: RespRename
    EVENT_GIFT_CODE_RESULT: RespGiftCode
    /** Carries the text of the privacy policy. */
    EVENT_USER_PROTOCOL: string
  }
}
