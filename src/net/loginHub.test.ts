/*
 * Feeds messages to the handlers of `loginHub` and checks the texts, events and publisher reports
 * that follow. `receive` encodes and decodes each message first, so a handler gets it in its
 * decoded form. It also empties the records, so expectations cover the latest message only. The
 * fake `user` keeps its values between messages, which makes their order within a test matter.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { type Draft, decode, encode, type Messages, type ResponseName } from '../proto'
import { DataCenter, type HubSlice } from './DataCenter'
import { GNet } from './GNet'
import { loginHub } from './loginHub'

const host = { stopWaiting: vi.fn(), reportPlayer: vi.fn(), saveServerRole: vi.fn() }
const hub: HubSlice = loginHub(host)
const user = {
  uid: 0,
  name: '',
  level: 0,
  vip: undefined as number | undefined,
  avatar: '',
  onRespLogin: vi.fn(),
  onRespKick: vi.fn(),
  // Stores the role like a real pool, so that the next message is compared with this one.
  onRespRole({ uid, level, vip, avatar }: Messages['RespRole']) {
    Object.assign(user, { uid, level, vip, avatar })
  },
}
let events: string[]
let texts: (string | undefined)[]

function receive<N extends ResponseName>(name: N, fields: Draft<Messages[N]>) {
  events = []
  texts = []
  // Forgets the recorded calls but keeps the implementations, so the spies of `beforeEach` go on
  // recording.
  vi.clearAllMocks()
  // The compiler can't match a handler to its message while the name is generic, hence `as never`.
  hub[name]?.(decode(name, encode(name, fields)) as never)
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue()
  vi.spyOn(console, 'info').mockReturnValue()
  vi.spyOn(GEvent, 'dispatch').mockImplementation(event => void events.push(event))
  vi.spyOn(GFun, 'showMessage').mockImplementation(text => void texts.push(text))
  vi.spyOn(GFun, 'showTip2').mockImplementation((_yes, _no, text) => void texts.push(text))
  vi.spyOn(GFun, 'showDisconnectTip').mockReturnValue()
  Object.assign(GData, {
    myUserInfoPool: user,
    mySettingInfoPool: { curServerInfo: { data: { sid: 3, name: '星环' } } },
  })
  GNet.init()
})

// Codes 1 and 8 have no text of their own and show the general one.
it.each([
  [1, '登录失败'],
  [8, '登录失败'],
  [9, '角色被封禁了，请联系管理员解锁'],
  [10, '当前服务器爆满，请更换区服后重试'],
  [11, '您的角色存档已损坏，已为您保留，请联系管理员修复'],
])('login code %i refuses the login', (code, text) => {
  receive('RespLogin', { code })
  expect([texts, events, user.onRespLogin.mock.calls.length]).toEqual([[text], [], 0])
})

it('reports a new role and its login to the publisher', () => {
  receive('RespLogin', { code: 0, create_role: 1 })
  const reports = host.reportPlayer.mock.calls.map(([report]) => [
    report.createrole,
    report.situation,
    report.serverId,
  ])
  // The creation is reported before the login, and only its report has `createrole` 1.
  expect(reports).toEqual([
    [1, 1, '3'],
    [0, 2, '3'],
  ])
  expect(events).toEqual(['EVENT_LOGIN_FINISH'])
  expect(GNet.needReconnecting()).toBe(true)
})

it('reports changes of a role, but not the difference between two roles', () => {
  const portrait = 'EVENT_ROLE_TOUXIANGREFRESH'
  const role = { uid: 1, level: 10, vip: 1, avatar: '1' }
  // The user's level is still 0, so there is no earlier role to compare with: only the portrait
  // counts as changed.
  receive('RespRole', role)
  expect([events, host.reportPlayer.mock.calls.length]).toEqual([[portrait], 0])
  receive('RespRole', role)
  expect(events).toEqual([])
  // Level 10 becomes 11 and VIP 1 becomes 2, while the equal avatar causes no event.
  receive('RespRole', { ...role, level: 11, vip: 2 })
  expect(events).toEqual(['EVENT_MAINHUD_ROLELEVEL_UPDATE', 'EVENT_VIP_LV_UPDATE'])
  expect(host.reportPlayer.mock.calls[0]?.[0]).toMatchObject({ situation: 3, roleLevel: 11, roleId: '1' })
  // Level 50 is above 11 but belongs to another uid, so it is no level-up. The portrait is
  // refreshed even though both avatars are '1'.
  receive('RespRole', { uid: 2, level: 50, vip: 5, avatar: '1' })
  expect([events, host.reportPlayer.mock.calls.length]).toEqual([[portrait], 0])
})

it.each([
  [1, '您的账号在其他地方登录'],
  [2, '您的账号已被封禁'],
  [7, '您的账号已被登出'],
])('kick %i shows its reason and stops reconnecting', (code, text) => {
  // Starts from true, so that false afterwards can only come from the kick.
  GNet.setNeedReconnect(true)
  receive('RespKick', { code })
  expect([texts, GNet.needReconnecting()]).toEqual([[text], false])
})

it('a refused reconnection is not retried', () => {
  GNet.setNeedReconnect(true)
  receive('RespReconnect', { code: 0 })
  expect([GNet.needReconnecting(), events]).toEqual([true, ['EVENT_RECONNECT_FINISH']])
  receive('RespReconnect', { code: 1 })
  // The finish event follows a refusal as well.
  expect([GNet.needReconnecting(), events]).toEqual([false, ['EVENT_RECONNECT_FINISH']])
  expect(GFun.showDisconnectTip).toHaveBeenCalledOnce()
})

it('each message has one handler', () => {
  // The first registration succeeds. The second repeats one name, and the error has to tell which.
  DataCenter.add({ RespMails() {} })
  expect(() => DataCenter.add({ RespChat() {}, RespMails() {} })).toThrow('RespMails')
})
