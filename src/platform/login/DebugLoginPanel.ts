/*
 * Turns one typed line into a complete login, with neither a server list nor a request for the
 * server's details. The line supplies server id, address, port and platform, and the build
 * supplies the token. The shared platform and user data are filled before the login request goes
 * out.
 */
import { DebugLoginPanelUI } from '#gen/ui/Login'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { keys } from '../addresses'
import { GPlatform } from '../GPlatform'
import { LoginProxy } from './LoginProxy'

/** Logs a developer in on any server: `whatever:3&10.1.2.3&900&devtest`. */
export class DebugLoginPanel extends PanelBase<DebugLoginPanelUI> {
  static view = DebugLoginPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_enter, this.onEnter)
  }

  private onEnter() {
    const account = this.baseui.input_user.text
    // The pattern matches as a whole or not at all, so testing the last group covers the other
    // three. The example above gives sid "3", port "900" and platform "devtest".
    const [, sid, ip, port, platform] = /^[^:]*:(\d+)&([^&]+)&(\d+)&(\w+)$/.exec(account) ?? []
    if (!platform) {
      GFun.showMessage('名称:服务器&地址&端口&平台')
      return
    }
    const server = { id: Number(sid), sid: Number(sid), ip: ip!, port: Number(port), token: keys.debugToken }
    GPlatform.operation_plat = GPlatform.operation_channel = platform
    GPlatform.serverID = server.id
    Object.assign(GData.myUserInfoPool, { ip: server.ip, port: server.port })
    GData.mySettingInfoPool.curServerInfo = { code: '1', data: { ...server, name: '未知服务器' } }
    LoginProxy.reqLogin({ ...server, account, userToken: GPlatform.zelpoToken })
  }
}
