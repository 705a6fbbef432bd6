import type { NoticeReply } from '../accountService'
import type { ServerDetail } from '../settings/MySettingDataPool'

/** Events of the login. */
declare module '../../core/GEvent' {
  interface Events {
    /** The servers are in `myLoginInfoPool`. */
    EVENT_GET_SERVER_LIST: undefined
    EVENT_GET_SERVER_DETAIL: ServerDetail
    EVENT_NOTICE_DETAIL: NoticeReply
    /** Id of the server that the player has chosen from the list. */
    EVENT_CHOOSE_SERVER: number
    /** The account has no role on this server. */
    EVENT_ACCOUNT_NO_PLAYER: undefined
    EVENT_LOGIN_FINISH: undefined
    EVENT_LOGIN_OUT: undefined
    EVENT_RECONNECT_FINISH: undefined
  }
}
