import type { RespErr } from '#gen/proto'
import { LoginPanelUI } from '#gen/ui/Login'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GLanguage, LanguageType } from '../../core/GLanguage'
import { GLog } from '../../core/GLog'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { GNet } from '../../net/GNet'
import { notices } from '../../tables'
import { checkNeedApkUpdate, reqNotice, reqServerDetail, reqServerList } from '../accountService'
import { addresses, branch, keys, openPage } from '../addresses'
import { GamePlatChannel, GPlatform } from '../GPlatform'
import { uploadZelpoRoleInfo } from '../publisher'
import type { ServerDetail } from '../settings/MySettingDataPool'
import { LoginNotices } from './LoginNotices'
import { LoginProxy } from './LoginProxy'
import { recommended, type ServerInfo, ServerStatus } from './MyLoginInfoPool'

/** Pages of the lower part of the screen. */
enum Step {
  /** An input for the account. */
  DIRECT,
  /** A button that opens the publisher's login. */
  SDK,
  SERVER,
  /** The publisher's login has started by itself. */
  WAITING,
}

/** Milliseconds until an automatic login counts as failed, and until a pressed button is enabled again. */
const sdkTimeout = 20_000
const buttonTimeout = 400_000
const uploadDelay = 2000

/** Taps on each half of the background that open the developers' login. */
const secretTaps = 3

/** Stored on the device, for all players who use it. */
const remembered = (key: string, fallback: string) => GData.getLocalData(key, fallback, false)
const remember = (key: string, value: string) => GData.setLocalData(key, value, false)

/** The way into the game: account, server, session. Each opening clears the data of the last player. */
export class LoginPanel extends PanelBase<LoginPanelUI> {
  static view = LoginPanelUI
  private server?: ServerInfo
  private readonly notices = new LoginNotices()
  /** Server and account of the current attempt. */
  private session = ''
  private taps = { left: 0, right: 0 }
  /** Whether a login has begun. The version check may end later, and must not start another one. */
  private hasBegun = false
  /** Whether the player waits for the address of his server. */
  private isEntering = false

  override init() {
    this.setFullScreen()
    this.baseui.element.classList.toggle('traditional', GLanguage.curLangType === LanguageType.ZH_TW)
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_login, this.onLogin)
    this.listen(ui.input_username, 'submit', this.onLogin)
    this.onTap(ui.btn_change, this.chooseLogin)
    this.onTap(ui.nd_server, this.openServers)
    this.onTap(ui.btn_enter, this.onEnter)
    this.onTap(ui.btn_notice, () => this.notices.show())
    this.onTap(ui.btn_age, () => GModule.openPanel('Login', 'LoginAgePanel'))
    this.onTap(ui.btn_yhxy, () => openPage(addresses.userAgreement))
    this.onTap(ui.btn_ysxy, () => openPage(addresses.privacyPolicy))
    this.onTap(ui.btn_beian, () => openPage(addresses.siteRecord))
    this.onTap(ui.img_bg, this.onBackgroundTap)
    this.onEvent('EVENT_PLATFORM_APPUPDATERESULT', () => this.hasBegun || this.chooseLogin())
    this.onEvent('EVENT_ZELPO_READY', () => this.baseui.c2.page === Step.WAITING && GPlatform.zelpoLogin())
    this.onEvent('EVENT_SDK_LOGIN_SUCCESS', this.onAccount)
    this.onEvent('EVENT_GET_SERVER_LIST', this.onServerList)
    this.onEvent('EVENT_CHOOSE_SERVER', this.onServerChosen)
    this.onEvent('EVENT_GET_SERVER_DETAIL', this.onServerDetail)
    this.onEvent('EVENT_ACCOUNT_NO_PLAYER', () => LoginProxy.leave('该服务器上没有您的角色'))
    this.onEvent('EVENT_LOGIN_FINISH', this.onLoginFinish)
    this.onEvent('EVENT_CONNECT_DISSCONNECT', LoginProxy.giveUp)
    this.onEvent('EVENT_REFUSED', (_, { route }: RespErr) => route === 'ReqLogin' && LoginProxy.leave())
    this.notices.listen()
  }

  override removeListeners() {
    super.removeListeners()
    this.notices.forget()
  }

  override beforeAdd() {
    const ui = this.baseui
    ui.input_username.text = remembered('accname', 'test')
    ui.combo_agree.selected = remembered('combo_agree', '0') === '1'
    ui.lbl_version.text = GPlatform.getVersionStr()
    ui.lbl_branch.text = GPlatform.isWeb() ? branch : ''
    this.taps = { left: 0, right: 0 }
    this.hasBegun = this.isEntering = false
    // The app may have changed the account during a login.
    LoginProxy.stopWaiting()
    GData.initDynamicData()
    GModule.call('Guide')
    ui.c2.page = Step.SDK
    reqNotice()
    GNet.setNeedReconnect(true)
    GEvent.dispatch('SCENE_READY')
    // Raises its event at once if no new version of the app can exist.
    checkNeedApkUpdate()
  }

  // --- the account

  private checkAgreement() {
    const { selected } = this.baseui.combo_agree
    if (!selected) GFun.showMessageNotice(notices.agreeFirst)
    return selected
  }

  /** Starts the publisher's login by itself, where there is one. */
  private chooseLogin() {
    this.baseui.c2.page = GPlatform.isSDKLogin() ? Step.SDK : Step.DIRECT
    if (!GPlatform.isSDKLogin() || !this.checkAgreement()) return
    this.waitForSdk()
    GPlatform.checkNeedSDKLogin(false)
  }

  private waitForSdk() {
    this.baseui.c2.page = Step.WAITING
    GTime.once(sdkTimeout, this, this.onSdkTimeout, null, true)
  }

  private onSdkTimeout() {
    this.baseui.c2.page = Step.SDK
    this.unlockButton()
  }

  private onLogin() {
    if (!this.checkAgreement()) return
    this.hasBegun = true
    if (GPlatform.isSDKLogin()) {
      if (GPlatform.isZelpoSDKInited) this.lockButton()
      else if (GPlatform.operation_plat === GamePlatChannel.ZELPO) this.waitForSdk()
      GPlatform.checkNeedSDKLogin(true)
      return
    }
    const account = this.baseui.input_username.text.trim()
    if (!account) {
      this.baseui.input_username.element.focus()
      return
    }
    GPlatform.userId = account
    GEvent.dispatch('EVENT_SDK_LOGIN_SUCCESS')
  }

  /** The publisher's window opens slowly, and must not open twice. */
  private lockButton() {
    this.baseui.btn_login.touchable = false
    this.baseui.btn_login.grayed = true
    GTime.once(buttonTimeout, this, this.unlockButton, null, true)
  }

  private unlockButton() {
    this.baseui.btn_login.touchable = true
    this.baseui.btn_login.grayed = false
    GTime.clear(this, this.unlockButton)
  }

  private onAccount() {
    this.hasBegun = true
    GPlatform.isAutoLogin = false
    this.notices.showNew()
    GTime.clear(this, this.onSdkTimeout)
    this.unlockButton()
    remember('combo_agree', '1')
    reqServerList(GPlatform.userId)
  }

  // --- the server

  private onServerList() {
    const { code, data } = GData.myLoginInfoPool.allServerInfo!
    if (code !== 200) return
    if (!GPlatform.isSDKLogin()) GPlatform.isdebuguser = !!data?.isdebuguser
    GLog.LOG_ENABLE = GLog.LOG_NET = GPlatform.isdebuguser
    this.baseui.c1.page = 1
    this.baseui.c2.page = Step.SERVER
    const find = (id = '') => (id ? GData.myLoginInfoPool.getServerInfoBySid(id) : undefined)
    // The server that the device remembers may belong to another account, so it comes after the account's own last
    // server.
    this.select(
      find(String(data?.last_server_list[0] ?? '')) ??
        find(remembered('loginsid', '')) ??
        recommended(data?.server_list ?? []),
    )
  }

  private select(server?: ServerInfo) {
    this.server = server
    this.baseui.c3.page = server?.status ?? -1
    this.baseui.lbl_servername.text = server?.name ?? ''
  }

  private openServers() {
    GModule.openPanel('Setting', 'SettingXuanFuPanel')
  }

  private onServerChosen(_: string, id: number) {
    remember('loginsid', String(id))
    const server = GData.myLoginInfoPool.getServerInfoBySid(id)
    if (!server) {
      GLog.logW(`没有找到服务器:${id}`)
      return
    }
    this.baseui.c2.page = Step.SERVER
    this.select(server)
  }

  private onEnter() {
    if (!this.server) return
    // The server has accepted the login, but the home screen failed to load.
    if (this.isInside()) GModule.call('MainHUD')
    else if (this.server.status === ServerStatus.MAINTENANCE && !GPlatform.isdebuguser)
      GFun.showMessageNotice(notices.inMaintenance)
    else {
      this.isEntering = true
      reqServerDetail(this.server.id)
    }
  }

  // --- the session

  private isInside() {
    return GData.myUserInfoPool.isLogin && this.session === `${this.server?.id} ${GPlatform.userId}`
  }

  private onServerDetail(_: string, detail: ServerDetail) {
    if (detail.code !== 200 || !this.isEntering) return
    this.isEntering = false
    const { id, token, ip, port } = detail.data
    if (GData.myUserInfoPool.isLogin) GNet.clearNet()
    // Data of an earlier attempt may belong to another player.
    GData.initDynamicData()
    this.session = `${id} ${GPlatform.userId}`
    Object.assign(GData.myUserInfoPool, { ip, port })
    GPlatform.serverID = id
    GData.mySettingInfoPool.curServerInfo = detail
    LoginProxy.reqLogin({
      account: GPlatform.userId,
      sid: id,
      token,
      userToken: GPlatform.zelpoToken,
      ip,
      port,
    })
    remember('accname', this.baseui.input_username.text)
  }

  private onLoginFinish() {
    if (GPlatform.operation_plat === GamePlatChannel.ZELPO)
      GTime.once(uploadDelay, GPlatform, uploadZelpoRoleInfo)
    GModule.call('MainHUD')
  }

  // --- for developers

  private onBackgroundTap({ x }: UIEvent) {
    if (!keys.debugToken) return
    this.taps[x < this.baseui.width / 2 ? 'left' : 'right']++
    if (Math.min(this.taps.left, this.taps.right) >= secretTaps) GModule.openPanel('Login', 'DebugLoginPanel')
  }
}
