import { LanguageType } from '../core/GLanguage'
import { host } from '../engine/hostBridge'
import { addresses } from './addresses'
import type { Manifest } from './start/HotUpdate'

/** The operator of the game: a key of the `Platform` table. The mini-game's is "weixin". */
export enum GamePlatChannel {
  DEVTEST = 'devtest',
  GOOGLE = 'google',
  TESSARN = 'tessarn',
  ZELPO = 'zelpo',
}

type Platform = 'android' | 'ios' | 'weixin' | 'browser'

/** The game's surroundings: the host, its publisher, and the account service. */
export class GPlatform {
  static readonly platform = detectPlatform()

  // --- the host's configuration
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
  /** The manifest inside the package. Browsers have none. */
  static manfestUrl?: Manifest
  /** Version of the game's files, which a hot update changes. */
  static clientVersion = '120'
  static needUpdateApk = false
  /** The language chosen for this platform. */
  static language_type = LanguageType.ZH_CN

  // --- the account
  /** The account's id; empty before the login. */
  static userId = ''
  static userName = ''
  static loginParam = ''
  static apitoken = ''
  static apitime = ''
  /** The account may use debug tools and enter servers under maintenance. Set by the account service. */
  static isdebuguser = false
  /** A login is already running, so the next automatic one is skipped. */
  static isAutoLogin = false
  /** Id of the chosen game server. */
  static serverID?: number
  static zelpoUserId = ''
  static zelpoToken = ''
  static zelpoOrderId = ''
  static isZelpoSDKInited = false

  // --- the device

  static isAndroid() {
    return GPlatform.platform === 'android'
  }
  static isIos() {
    return GPlatform.platform === 'ios'
  }
  /** Whether it runs in a host app. */
  static isPhone() {
    return GPlatform.isAndroid() || GPlatform.isIos()
  }
  static isWeChat() {
    return GPlatform.platform === 'weixin'
  }
  static isWeb() {
    return GPlatform.platform === 'browser'
  }

  /** Versions of the package and of its files, such as 0.120(120). */
  static getVersionStr() {
    return `${GPlatform.nativeVersionName}(${GPlatform.clientVersion})`
  }
  /** Address of the newest manifest; empty without hot updates. */
  static getFestUrl() {
    return GPlatform.manfestUrl?.remoteVersionUrl ?? ''
  }
  static setLocalVersion(version: string) {
    GPlatform.clientVersion = version
  }

  // --- the host; without one, calls do nothing and return an empty text

  static async toNativeCall(name: string, text = ''): Promise<string> {
    return GPlatform.isPhone() ? host.call(name, text) : ''
  }

  static callNative(name: string, data: object) {
    return GPlatform.toNativeCall(name, JSON.stringify(data))
  }

  static callSDKNative(subFunctionName: string, data: object) {
    return GPlatform.callNative('onSDKFunction', { ...data, subFunctionName })
  }

  // --- login through the host

  static isSDKLogin() {
    return GPlatform.isPhone() && GPlatform.operation_plat !== GamePlatChannel.DEVTEST
  }

  /** Starts the publisher's login. Returns false where players log in directly. */
  static checkNeedSDKLogin(fromButton: boolean): boolean {
    if (!GPlatform.isSDKLogin()) return false
    if (!fromButton && GPlatform.isAutoLogin) GPlatform.isAutoLogin = false
    else if (GPlatform.operation_plat === GamePlatChannel.ZELPO) GPlatform.zelpoLogin()
    else GPlatform.toNativeCall('login')
    return true
  }

  /** The first call only initialises the publisher's SDK. */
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
