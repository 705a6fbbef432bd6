import type { GiftCodeReply } from './accountService'

/** Events of the host, its publisher and the account service. */
declare module '../core/GEvent' {
  interface Events {
    EVENT_SDK_LOGIN_SUCCESS: undefined
    /** The publisher's SDK is ready for the login. */
    EVENT_ZELPO_READY: undefined
    EVENT_ZELPO_LOGIN_SUCCESS: undefined
    /** Payment events carry the id of the order. The game server delivers the purchase. */
    EVENT_ZELPO_PAY_SUCCESS: string | undefined
    EVENT_ZELPO_PAY_FAILED: string | undefined
    EVENT_PLATFORM_QRCODERESULT: string | undefined
    EVENT_PLATFORM_GIFTCODERESULT: GiftCodeReply
    EVENT_PLATFORM_APPUPDATERESULT: undefined
  }
}
