/*
 * Connects the client to the mini-game's runtime: start-up settings, login, the player's identity
 * and rewarded videos. Outside that runtime the methods do nothing, except that `showAd` reports a
 * watched video at once. `login` stores the code it receives and can go on to the identity, which
 * is read directly or after a tap. The result of a video comes from its close listener, not from
 * the promise of `showAd`.
 */
import { GEvent } from '../core/GEvent'
import { GLog } from '../core/GLog'
import { addresses } from './addresses'
import { apkShowAdCallBack, onAdMissing } from './adResult'
import { GPlatform } from './GPlatform'

interface UserInfo {
  nickName: string
  avatarUrl: string
}

interface RewardedVideo {
  show(): Promise<unknown>
  load(): Promise<unknown>
  onError(listener: (error: unknown) => void): void
  /** Without details, the video was watched to its end. */
  onClose(listener: (details?: { isEnded: boolean }) => void): void
}

interface UserInfoButton {
  onTap(listener: (reply: { userInfo?: UserInfo }) => void): void
  destroy(): void
}

/** The parts of the mini-game's runtime that the client uses. */
interface MiniGame {
  getLaunchOptionsSync(): { query: Record<string, string> }
  getAccountInfoSync(): { miniProgram: { envVersion: string } }
  login(options: { success(reply: { code?: string }): void }): void
  getSetting(options: { success(reply: { authSetting: Record<string, boolean> }): void }): void
  getUserInfo(options: { success(reply: { userInfo: UserInfo }): void }): void
  createUserInfoButton(options: object): UserInfoButton
  createRewardedVideoAd(options: { adUnitId: string; multiton: boolean }): RewardedVideo
}

/**
 * Read once while the module loads, so a `wx` that is added later goes unnoticed.
 */
const runtime = (globalThis as { wx?: MiniGame }).wx

/** The client as a mini-game. */
export class WetChatUtils {
  static launchQuery: Record<string, string> = {}
  static userInfo?: UserInfo
  /**
   * One video per ad unit. Reusing it keeps a single close listener, and so one result for each
   * showing.
   */
  private static readonly videos = new Map<string, RewardedVideo>()

  /** Completes a start-up step. */
  static init() {
    if (!runtime) return
    GPlatform.operation_plat = GPlatform.operation_channel = 'weixin'
    // Every other version, such as `trial`, uses the trial accounts.
    const isReleased = runtime.getAccountInfoSync().miniProgram.envVersion === 'release'
    GPlatform.phpApiUrl = isReleased ? addresses.miniGameAccounts : addresses.miniGameTrialAccounts
    WetChatUtils.launchQuery = runtime.getLaunchOptionsSync().query
    // Comes last, so that listeners find the address and the launch query already set.
    GEvent.dispatch('CORE_INIT_STEP_COMPLETE')
  }

  static login(withUserInfo = false) {
    runtime?.login({
      success({ code }) {
        // Without a code the earlier `userId` stays and the identity is not asked for.
        if (!code) {
          GLog.logSDK('登录失败')
          return
        }
        GPlatform.userId = GPlatform.loginParam = code
        if (withUserInfo) WetChatUtils.getUserInfo()
      },
    })
  }

  /** Without permission yet, the next tap anywhere asks for it. */
  static getUserInfo() {
    runtime?.getSetting({
      success({ authSetting }) {
        // A missing entry counts as no permission.
        if (authSetting['scope.userInfo']) readUserInfo()
        else askUserInfo()
      },
    })
  }

  static async showAd(adUnitId = '') {
    if (!runtime) {
      apkShowAdCallBack(1)
      return
    }
    const video = WetChatUtils.videos.get(adUnitId) ?? makeVideo(adUnitId)
    WetChatUtils.videos.set(adUnitId, video)
    try {
      // A video that can't be shown is loaded and tried once more. Only a failure of this second
      // round reaches the `catch` below. Success here means that the video has started, not that
      // it was watched.
      await video.show().catch(() => video.load().then(() => video.show()))
    } catch (error) {
      GLog.logE('广告无法播放', error)
      onAdMissing()
    }
  }
}

function makeVideo(adUnitId: string) {
  const video = runtime!.createRewardedVideoAd({ adUnitId, multiton: true })
  video.onError(error => GLog.logE('广告出错', error))
  // Compared with `false` because missing details mean watched to the end: only an explicit
  // `false` gives 0.
  video.onClose(details => apkShowAdCallBack(details?.isEnded === false ? 0 : 1))
  return video
}

function readUserInfo() {
  runtime!.getUserInfo({
    success({ userInfo }) {
      WetChatUtils.userInfo = userInfo
    },
  })
}

function askUserInfo() {
  // The button has no text and covers the whole window, so any tap hits it.
  const button = runtime!.createUserInfoButton({
    type: 'text',
    text: '',
    style: { left: 0, top: 0, width: innerWidth, height: innerHeight },
  })
  button.onTap(({ userInfo }) => {
    // Removed whatever the answer is, or it would go on catching every tap.
    button.destroy()
    // Without `userInfo` in the reply nothing is read, and the player is not asked again until the
    // next `getUserInfo`.
    if (userInfo) readUserInfo()
  })
}
