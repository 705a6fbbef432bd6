import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLoading } from '../core/GLoading'
import { GLog } from '../core/GLog'
import { pauseSounds } from '../engine/sound'
import { apkLoginCallBack } from './accountService'
import { apkShowAdCallBack } from './adResult'
import { GPlatform } from './GPlatform'
import { Report } from './Report'

type Message = Record<string, string | undefined>

/** Handlers for the host's messages. `text` is the whole message as it came. */
const messages: Record<string, (message: Message, text: string) => void> = {
  loginok: ({ uid = '' }, text) => apkLoginCallBack(uid, text),

  switchloginok({ uid = '' }, text) {
    GPlatform.isAutoLogin = true
    GFun.forceReLoad()
    apkLoginCallBack(uid, text)
  },

  zelpoLoginSuccess({ userId = '', token = '' }) {
    GPlatform.zelpoUserId = GPlatform.userId = userId
    GPlatform.zelpoToken = GPlatform.loginParam = token
    GPlatform.isZelpoSDK = true
    GEvent.dispatch('EVENT_ZELPO_LOGIN_SUCCESS')
    GEvent.dispatch('EVENT_SDK_LOGIN_SUCCESS')
  },

  zelpoPayResult({ result, orderId }) {
    GEvent.dispatch(result === 'success' ? 'EVENT_ZELPO_PAY_SUCCESS' : 'EVENT_ZELPO_PAY_FAILED', orderId)
  },

  zelpoProtocolRejected: () => GLog.logSDK('玩家拒绝了隐私协议'),
  zelpoInitSuccess() {
    GPlatform.isZelpoSDKInited = true
    GEvent.dispatch('EVENT_ZELPO_READY')
  },
  zelpoInitFailed: ({ error }) => GLog.logSDK(`SDK初始化失败 ${error}`),

  zelpoLogoutSuccess: switchAccount,
  zelpoSwitchAccount: switchAccount,

  zelpoExitConfirmed() {
    Report.onExit()
    close()
  },
  zelpoExitGame({ action }) {
    if (action === 'confirm_exit') Report.onExit()
    else GLog.logSDK('取消退出')
  },
  loginout() {
    if (!GPlatform.userId) return
    leave()
    GPlatform.userId = ''
  },
  /** The browser suspends a web view in the background, except for its sounds. */
  pause: pauseSounds,

  adplaycomplet: ({ code = '' }) => apkShowAdCallBack(Number.parseInt(code, 10)),
  readQrcodeResult: ({ result }) => GEvent.dispatch('EVENT_PLATFORM_QRCODERESULT', result),
}

/** The single entry point for the host. The text is JSON with a `name`. */
export function fromNativeCall(text: string) {
  let message: Message
  try {
    message = JSON.parse(text)
  } catch {
    GLog.logSDK('无法解析的回调')
    return
  }
  const name = message?.name ?? ''
  if (!Object.hasOwn(messages, name)) return
  GLog.logSDK(`回调 ${name}`)
  messages[name]!(message, text)
}

/** The host has changed the account: back to the login. */
function switchAccount() {
  GPlatform.userId = GPlatform.userName = GPlatform.loginParam = ''
  GPlatform.zelpoUserId = GPlatform.zelpoToken = ''
  leave()
}

/** The account has ended: nothing may go on for it, however long it takes to open the game anew. */
function leave() {
  Report.onExit()
  GFun.clearNet?.()
  void GLoading.restart()
}
