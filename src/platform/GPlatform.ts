import { LanguageType } from '../core/GLanguage'
import { host } from '../engine/hostBridge'
import { addresses } from './addresses'
import type { Manifest } from './start/HotUpdate'

/** Who operates the game: the key of a row in the Platform table. The mini-game's is "weixin". */
export enum GamePlatChannel {
  DEVTEST = 'devtest',
  GOOGLE = 'google',
  TESSARN = 'tessarn',
  ZELPO = 'zelpo',
}

type Platform = 'android' | 'ios' | 'weixin' | 'browser'

/** Everything between the game and what it runs in: the host, its publisher, and the account service. */
export class GPlatform {
  static readonly platform = detectPlatform()

  // --- what the host says of itself
  static operation_plat: string = GamePlatChannel.DEVTEST
  static operation_channel: string = GamePlatChannel.DEVTEST
  static appid = ''
  static adid = ''
  static nativeVersionName = '0.120'
  static phone_info = ''
  static os_version = ''
  static phpApiUrl = addresses.accounts
  static reportUrl = addresses.analytics
  static readonly qrApiUrl = addresses.qrCodes
  static isZelpoSDK = false
  /** The manifest that came with the package. Browsers have none. */
  static manfestUrl?: Manifest
  /** Of the game's files; a hot update changes it. */
  static clientVersion = '120'
  static needUpdateApk = false
  /** The language that was chosen for this platform. */
  static language_type = LanguageType.ZH_CN

  // --- who is playing
  /** The account; empty until a login gives one. */
  static userId = ''
  static userName = ''
  static loginParam = ''
  static apitoken = ''
  static apitime = ''
  /** May see debug tools, and enter servers under maintenance. The account service says so. */
  static isdebuguser = false
  /** A login is on its way already: the next automatic one is left out. */
  static isAutoLogin = false
  /** The chosen game server. */
  static serverID?: number
  static zelpoUserId = ''
  static zelpoToken = ''
  static zelpoOrderId = ''
  static isZelpoSDKInited = false

  // --- where it runs

  static isAndroid() {
    return GPlatform.platform === 'android'
  }
  static isIos() {
    return GPlatform.platform === 'ios'
  }
  /** In a host app. */
  static isPhone() {
    return GPlatform.isAndroid() || GPlatform.isIos()
  }
  static isWeChat() {
    return GPlatform.platform === 'weixin'
  }
  static isWeb() {
    return GPlatform.platform === 'browser'
  }

  /** Such as 0.120(120): of the package and of the files. */
  static getVersionStr() {
    return `${GPlatform.nativeVersionName}(${GPlatform.clientVersion})`
  }
  /** Where the newest manifest is; empty where nothing is updated. */
  static getFestUrl() {
    return GPlatform.manfestUrl?.remoteVersionUrl ?? ''
  }
  static setLocalVersion(version: string) {
    GPlatform.clientVersion = version
  }

  // --- the host. Without one nothing happens, and the answer is empty

  static async toNativeCall(name: string, text = ''): Promise<string> {
    return GPlatform.isPhone() ? host.call(name, text) : ''
  }

  static callNative(name: string, data: object) {
    return GPlatform.toNativeCall(name, JSON.stringify(data))
  }

  static callSDKNative(subFunctionName: string, data: object) {
    return GPlatform.callNative('onSDKFunction', { ...data, subFunctionName })
  }

  // --- logging in through the host

  static isSDKLogin() {
    return GPlatform.isPhone() && GPlatform.operation_plat !== GamePlatChannel.DEVTEST
  }

  /** Starts the publisher's login where there is one; false where players log in directly. */
  static checkNeedSDKLogin(fromButton: boolean): boolean {
    if (!GPlatform.isSDKLogin()) return false
    if (!fromButton && GPlatform.isAutoLogin) GPlatform.isAutoLogin = false
    else if (GPlatform.operation_plat === GamePlatChannel.ZELPO) GPlatform.zelpoLogin()
    else GPlatform.toNativeCall('login')
    return true
  }

  /** The first call only gets the publisher's SDK ready. */
  static zelpoLogin() {
    GPlatform.toNativeCall(GPlatform.isZelpoSDKInited ? 'zelpoLogin' : 'zelpoSDKInit')
  }

  static apkLogout() {
    GPlatform.toNativeCall('loginout')
  }
}

function detectPlatform(): Platform {
  if ('wx' in globalThis) return 'weixin'
  if (!host.present) return 'browser'
  return /Android/.test(navigator.userAgent) ? 'android' : 'ios'
}
