import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GLoading, LoadingType } from '../../core/GLoading'
import { GLog } from '../../core/GLog'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'
import { tellFailure } from '../accountService'
import { GPlatform } from '../GPlatform'
import { MySettingInfoKey } from '../settings/MySettingInfoKey'

/** Timeout of `ReqLogin` in milliseconds. The connection before it has timeouts of its own. */
const loginTimeout = 8000

/** Notes requested together with the login. */
const loginNotes = [
  MySettingInfoKey.SHIMO_UNLOCK,
  MySettingInfoKey.GUIDE,
  MySettingInfoKey.DETECTOR_SET,
  MySettingInfoKey.ROLE,
  MySettingInfoKey.TOUXIANG,
  MySettingInfoKey.NEW_GIFT_POP,
  MySettingInfoKey.WEEKCARD_POP,
]

interface LoginRequest {
  account: string
  /** The server's id. */
  sid: number
  /** Token of the account service for this server. */
  token: string
  /** Token of the publisher; empty where players log in directly. */
  userToken: string
  ip: string
  port: number
}

/** Logs in to the game server, and again after a lost connection. */
export class LoginProxy extends BaseProxy {
  static isWaiting = false

  /** Only one login runs at a time. A second tap has no effect. */
  static reqLogin(request: LoginRequest) {
    if (LoginProxy.isWaiting) return
    LoginProxy.isWaiting = true
    GLoading.setCovered(true)
    const { sid, ip, port } = request
    if (GNet.isConnect()) {
      LoginProxy.sendLogin(request)
      return
    }
    const query = `?psid=${GPlatform.operation_plat}${sid}`
    GData.myUserInfoPool.extparam = query
    const onOpen = Handler.create(null, () => LoginProxy.sendLogin(request))
    GNet.connect(ip, port, query, onOpen)
  }

  private static sendLogin({ account, sid, token, userToken }: LoginRequest) {
    GTime.once(loginTimeout, LoginProxy, LoginProxy.leave, ['当前服务器爆满，请更换区服后重试'], true)
    this.send('ReqLogin', {
      account,
      sid,
      token,
      client_keys: loginNotes,
      phone_info: GPlatform.phone_info,
      os_version: GPlatform.os_version,
      client_version: GPlatform.getVersionStr(),
      user_token: userToken,
    })
  }

  /** The connection is lost, or never came. */
  static giveUp() {
    if (!LoginProxy.isWaiting) return
    LoginProxy.leave()
    tellFailure()
  }

  /** The login has failed, and the player may try again. */
  static leave(text?: string) {
    LoginProxy.stopWaiting()
    GNet.clearNet()
    if (text) GFun.showMessage(text)
  }

  /** The server has answered. */
  static stopWaiting() {
    if (LoginProxy.isWaiting) GLoading.setCovered(false)
    LoginProxy.isWaiting = false
    GTime.clear(LoginProxy, LoginProxy.leave)
  }

  static reqReconnect() {
    if (GNet.isConnect()) return
    GLoading.showMsg('', 1, 1, LoadingType.MOUDLE)
    const { ip, port, extparam, uid, reToken } = GData.myUserInfoPool
    const onOpen = () => {
      GLoading.removeLoading()
      LoginProxy.send('ReqReconnect', { uid, token: reToken, commit_id: GNet.getCurProtoIdx() })
    }
    const onFailure = () => GLog.logD('重连失败')
    GNet.reconnect(ip, port, extparam, Handler.create(null, onOpen), Handler.create(null, onFailure))
  }

  static reqLogout() {
    this.send('ReqLoginout')
  }
}
