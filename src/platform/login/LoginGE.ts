/** What happens on the way into the game. */
export enum LoginGE {
  /** The servers stand in `myLoginInfoPool`. */
  EVENT_GET_SERVER_LIST = 'EVENT_GET_SERVER_LIST',
  /** These two carry the account service's reply. */
  EVENT_GET_SERVER_DETAIL = 'EVENT_GET_SERVER_DETAIL',
  EVENT_NOTICE_DETAIL = 'EVENT_NOTICE_DETAIL',
  /** Carries the id of the server that the player chose from the list. */
  EVENT_CHOOSE_SERVER = 'EVENT_CHOOSE_SERVER',
  /** The account has no role on the server. */
  EVENT_ACCOUNT_NO_PLAYER = 'EVENT_ACCOUNT_NO_PLAYER',
  EVENT_LOGIN_FINISH = 'EVENT_LOGIN_FINISH',
  EVENT_LOGIN_OUT = 'EVENT_LOGIN_OUT',
  EVENT_RECONNECT_FINISH = 'EVENT_RECONNECT_FINISH',
}
