/*
 * Runs the client's mini-game side against a fake `wx`. `WetChatUtils` looks for `wx` while it
 * loads, so the fake is put in place first and the platform modules are imported after it. The
 * modules load once, so what one test leaves in them, such as a created video, is still there for
 * the next.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GSound } from '../core/GSound'

/**
 * `vi.hoisted` runs this before the static imports, so `wx` exists for whatever they load.
 */
const runtime = vi.hoisted(() => {
  const video = { show: vi.fn(), load: vi.fn(), onError: vi.fn(), onClose: vi.fn() }
  const button = { onTap: vi.fn(), destroy: vi.fn() }
  const wx = {
    video,
    button,
    getLaunchOptionsSync: () => ({ query: { from: 'friend' } }),
    getAccountInfoSync: () => ({ miniProgram: { envVersion: 'trial' } }),
    login: vi.fn(),
    getSetting: vi.fn(),
    getUserInfo: vi.fn(),
    createUserInfoButton: () => button,
    createRewardedVideoAd: vi.fn(() => video),
  }
  // The sizes are needed because the button that asks for the identity covers the window.
  return Object.assign(globalThis, { wx, innerWidth: 750, innerHeight: 1334 }).wx
})

const { GPlatform } = await import('./GPlatform')
const { startPlatform } = await import('./startPlatform')
const { apkShowAd } = await import('./ads')
const { WetChatUtils } = await import('./WetChatUtils')

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue()
  vi.spyOn(GSound, 'getBgmVolume').mockReturnValue(1)
})

it('starts as a mini-game and logs in directly', () => {
  startPlatform()
  expect([GPlatform.operation_plat, GPlatform.operation_channel]).toEqual(['weixin', 'weixin'])
  expect(WetChatUtils.launchQuery).toEqual({ from: 'friend' })
  expect([GPlatform.isSDKLogin(), GPlatform.checkNeedSDKLogin(true)]).toEqual([false, false])
})

it('reports whether a video was watched to its end, and resumes the music', async () => {
  const setVolume = vi.spyOn(GSound, 'setBgmVolume').mockReturnValue()
  const results: number[] = []
  const show = () => apkShowAd(code => results.push(code))
  runtime.video.show.mockResolvedValue(undefined)
  show()
  // The video is reused, so this one listener serves every showing below.
  const close = runtime.video.onClose.mock.lastCall![0]
  close({ isEnded: false })
  show()
  close({ isEnded: true })
  show()
  close()
  // Stopped early gives 0, watched to the end gives 1, and a close without details gives 1 too.
  expect(results).toEqual([0, 1, 1])
  expect(runtime.createRewardedVideoAd).toHaveBeenCalledOnce()
  // Each showing mutes the music and then restores the volume of 1 it had before.
  expect(setVolume.mock.calls.flat()).toEqual([0, 1, 0, 1, 0, 1])

  // Showing fails, loading works, and the second attempt fails as well. The volume is then
  // restored without a result, and a late close adds none.
  runtime.video.show.mockRejectedValue(new Error('No video'))
  runtime.video.load.mockResolvedValue(undefined)
  show()
  await vi.waitFor(() => expect(setVolume).toHaveBeenCalledTimes(8))
  close()
  expect(results).toHaveLength(3)
})

it("asks for the player's identity once", () => {
  runtime.login.mockImplementation(({ success }) => success({ code: 'abc' }))
  // No permission is recorded, so `login` leaves `userInfo` undefined and waits for a tap.
  runtime.getSetting.mockImplementation(({ success }) => success({ authSetting: {} }))
  runtime.getUserInfo.mockImplementation(({ success }) => success({ userInfo: { nickName: '阿蓝' } }))
  WetChatUtils.login(true)
  expect([GPlatform.userId, WetChatUtils.userInfo]).toEqual(['abc', undefined])
  // The reply only has to contain `userInfo`; the name comes from the `getUserInfo` call that
  // follows.
  runtime.button.onTap.mock.lastCall![0]({ userInfo: {} })
  expect(runtime.button.destroy).toHaveBeenCalledOnce()
  expect(WetChatUtils.userInfo?.nickName).toBe('阿蓝')
})
