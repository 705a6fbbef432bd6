import type { GiftCodeReply } from './accountService'

/** What the host, its publisher and the account service say. */
declare module '../core/GEvent' {
  interface Events {
    EVENT_SDK_LOGIN_SUCCESS: undefined
    /** The publisher's SDK is ready: its login can begin. */
    EVENT_ZELPO_READY: undefined
    EVENT_ZELPO_LOGIN_SUCCESS: undefined
    /** The events of a payment carry the order's id. The game server delivers what was bought. */
    EVENT_ZELPO_PAY_SUCCESS: string | undefined
    EVENT_ZELPO_PAY_FAILED: string | undefined
    EVENT_PLATFORM_QRCODERESULT: string | undefined
    EVENT_PLATFORM_GIFTCODERESULT: GiftCodeReply
    EVENT_PLATFORM_APPUPDATERESULT: undefined
  }
}
