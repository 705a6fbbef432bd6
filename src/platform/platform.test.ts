/*
 * Checks ads, orders, role reports, host messages, the package check, account service failures and
 * the choice of a server, without a real host or network. Calls to the host end in `hostCall`,
 * which records name and text and can be made to throw. Dispatched events are only collected in
 * `events`, and reach no listener. The setup before each test renews both and the player's data,
 * but other values set on GPlatform, GServer or GData stay for the tests that follow.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GServer } from '../core/GServer'
import { GSound } from '../core/GSound'
import { checkNeedApkUpdate, reqServerDetail, reqServerList } from './accountService'
import { apkShowAdCallBack } from './adResult'
import { apkShowAd } from './ads'
import { GPlatform } from './GPlatform'
import { fromNativeCall } from './hostMessages'
import { MyLoginInfoPool, ServerStatus } from './login/MyLoginInfoPool'
import { uploadZelpoRoleInfo, zelpoPay } from './publisher'

const hostCall = vi.fn<(name: string, text: string) => string>()
/**
 * Parses the text of the latest host call, whatever its name, so the role report is read with it
 * too.
 */
const lastOrder = () => JSON.parse(hostCall.mock.lastCall![1])
let events: string[]

beforeEach(() => {
  vi.restoreAllMocks()
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue()
  events = []
  vi.spyOn(GEvent, 'dispatch').mockImplementation(event => void events.push(event))
  hostCall.mockReset().mockReturnValue('')
  vi.spyOn(GPlatform, 'isPhone').mockReturnValue(true)
  // Being async, it turns a throw in `hostCall` into a rejected promise, as a failing host call
  // would be.
  vi.spyOn(GPlatform, 'toNativeCall').mockImplementation(async (name, text = '') => hostCall(name, text))
  Object.assign(GData, {
    myUserInfoPool: { uid: 7, name: '', level: 12, getRes: () => ({ count: 5 }) },
    mySettingInfoPool: { curServerInfo: { data: { sid: 3, name: '长风' } } },
  })
})

// The second ad starts while the volume is already 0. The result must still bring back 0.6, so
// that 0 may not be remembered as the player's volume. The second callback replaces the first, and
// the second message finds none left.
it('an ad mutes the music until its result, and calls back once', () => {
  let volume = 0.6
  vi.spyOn(GSound, 'getBgmVolume').mockImplementation(() => volume)
  vi.spyOn(GSound, 'setBgmVolume').mockImplementation(next => {
    volume = next
  })
  const results: string[] = []
  apkShowAd(code => results.push(`first ${code}`))
  apkShowAd(code => results.push(`second ${code}`))
  expect(volume).toBe(0)
  fromNativeCall('{"name":"adplaycomplet","code":"0"}')
  fromNativeCall('{"name":"adplaycomplet","code":"1"}')
  expect([volume, results]).toEqual([0.6, ['second 0']])
})

// The failed call also drops the callback, so a result that comes later rewards nobody.
it('an unavailable ad only resumes the music', async () => {
  const setVolume = vi.spyOn(GSound, 'setBgmVolume').mockReturnValue()
  vi.spyOn(GSound, 'getBgmVolume').mockReturnValue(1)
  hostCall.mockImplementation(() => {
    throw new Error('No ad')
  })
  const onResult = vi.fn()
  apkShowAd(onResult)
  await vi.waitFor(() => expect(setVolume).toHaveBeenLastCalledWith(1))
  apkShowAdCallBack(1)
  expect(onResult).not.toHaveBeenCalled()
})

// The price 0.29 goes out as 29, and the whole payParam returns in `extension`. An empty role name
// stays empty here, unlike in the role report.
it('an order names the goods, the role and the server', () => {
  GServer.systemTime = 1_800_000_000
  GData.aaa.sShopDataPool.getLine = () => ({ name: '一袋钻石' }) as never
  zelpoPay('', 'order77_x', 12, 0.29)
  expect(lastOrder()).toEqual({
    orderId: 'order771800000001',
    productId: '12',
    productName: '一袋钻石',
    productDesc: '一袋钻石',
    amount: 29,
    serverId: 3,
    serverName: '长风',
    roleId: 7,
    roleName: '',
    roleLevel: 12,
    extension: 'order77_x',
  })
})

it('the publisher is told the known data of a role, and nothing before there is one', () => {
  GPlatform.isZelpoSDK = true
  uploadZelpoRoleInfo()
  // `roleData` is JSON inside JSON, hence the second parse, and its values are all texts. The
  // empty name gets a substitute, and the power is 100 because no role pool has sent one.
  expect(JSON.parse(lastOrder().roleData)).toMatchObject({
    roleId: '7',
    roleName: '角色',
    balance: '5',
    rolePower: '100',
  })
  hostCall.mockClear()
  GData.myUserInfoPool.uid = 0
  uploadZelpoRoleInfo()
  expect(hostCall).not.toHaveBeenCalled()
})

// `null` is valid JSON without a name to read, and `toString` exists on every plain object, so a
// bare lookup by name would find a function.
it.each(['not JSON', 'null', '{"name":"toString"}', '{"name":"loginout"}'])('the host may send %s', text => {
  fromNativeCall(text)
  expect([events, hostCall.mock.calls]).toEqual([[], []])
})

// Version 0.29 counts as 29: it passes where 29 is the oldest allowed and fails at 30, which may
// also arrive as text. A failed request doesn't lock the player out. The result event comes once
// in each case.
it.each([
  ['0.29', 29, false],
  ['0.29', '30', true],
  ['0.29', undefined, false],
])('package %s where %s is the oldest allowed', async (installed, oldest, tooOld) => {
  GPlatform.nativeVersionName = installed
  GData.aaa.sPlatformDataPool.getLine = () => ({ is_apk_update: 1 }) as never
  GData.aaa.sNoticeDataPool.getLine = () => ({ notice: '' }) as never
  const dialog = vi.spyOn(GFun, 'showTip1').mockReturnValue(undefined)
  const answer = oldest ? Response.json({ code: 1, data: { version_min_code: oldest } }) : Response.error()
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(answer)
  checkNeedApkUpdate()
  await vi.waitFor(() => expect(events).toEqual(['EVENT_PLATFORM_APPUPDATERESULT']))
  expect([GPlatform.needUpdateApk, dialog.mock.calls.length]).toEqual([tooOld, tooOld ? 1 : 0])
})

// Maintenance shows in the body's code or in the HTTP status, and both lead to the same notice.
// Other refusals get a general text, not the service's own `msg`.
it.each([
  ['maintenance', 'notice 265', { code: 503 }, 200],
  ['maintenance of the service itself', 'notice 265', {}, 503],
  ['any other refusal', '网络异常，请稍后重试', { code: 500, msg: 'Broken' }, 200],
])('a player who waits for the account service is told of %s', async (_, text, reply, status) => {
  GData.myLoginInfoPool = new MyLoginInfoPool()
  const told: string[] = []
  vi.spyOn(GFun, 'showMessage').mockImplementation(text => void told.push(text))
  vi.spyOn(GFun, 'showMessageNotice').mockImplementation(id => void told.push(`notice ${id}`))
  // Each request needs a new Response, as a body can be read only once.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(reply, { status }))
  reqServerList('ann')
  reqServerDetail(3)
  await vi.waitFor(() => expect(told).toEqual([text, text]))
})

// Server 1 is full and server 2 has not opened yet, which leaves 3 for the unknown id 9. A known
// id is returned even when its server is full.
it('an unknown server is replaced by the first that players can enter', () => {
  const pool = new MyLoginInfoPool()
  const server = (id: number, status: ServerStatus, wait_open = 0) => ({
    id,
    sid: id + 100,
    name: '',
    status,
    wait_open,
    open_date: '',
  })
  const data = {
    server_list: [
      server(1, ServerStatus.FULL),
      server(2, ServerStatus.OPEN, 1),
      server(3, ServerStatus.OPEN),
    ],
    last_server_list: [1],
    server_role_info: [],
  }
  pool.allServerInfo = { code: 200, data }
  expect([pool.getServerInfo(1)?.id, pool.getServerInfo(9)?.id]).toEqual([1, 3])
  // The lookup goes by `id` despite its name: 102 is the `sid` of server 2 and finds nothing.
  expect([pool.getServerInfoBySid('2')?.id, pool.getServerInfoBySid(102)]).toEqual([2, undefined])
  // The pool holds this same object. Without a server played before, even the known id 1 gives way
  // to 3.
  data.last_server_list = []
  expect(pool.getServerInfo(1)?.id).toBe(3)
})
