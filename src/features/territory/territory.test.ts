/*
 * Runs the steward and the pool on a faked clock and checks what he would request. Messages enter
 * through lingDiHub, so that storing and events are tested along with him. Requests and notices
 * are replaced by spies. The pool and the steward are shared by all tests, which is why each test
 * starts from fresh messages and ends with a stop.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { LandRes, RespLandInfo, RespLandList } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { clock } from '../../engine/clock'
import { territory } from './feature'
import { LingDiProxy } from './LingDiProxy'
import { lingDiHub } from './lingDiHub'
import { steward } from './steward'

let me = 7
const now = 1_800_000_000
/**
 * The parts of param1 are resource, level and the hero level that opens it. At level 25 the player
 * sees the gold levels 1 and 2, but not 3, which needs 40.
 */
const user = startPlayer({
  RoleUpgrade: {},
  TerritoryAuto: {
    1: { resource_name: 'gold', param1: '11#1#1|12#2#20|13#3#40' },
    2: { resource_name: 'sand', param1: '21#1#1' },
  },
  Config: { 21: { parameter: '100#10000|300#5000' } },
  Vip: {},
})
GData.addPools(territory.pools!)
const pool = territory.pools!.myLingDiDataPool!

const place = (land_id: number, more: Partial<LandRes> = {}): LandRes => ({
  land_id,
  status: 1,
  res_id: 11,
  worker_num: 0,
  finish_time: 0,
  gather_rate: 0,
  owner: undefined,
  worker: undefined,
  ...more,
})
const info = (more: Partial<RespLandInfo> = {}) =>
  lingDiHub.RespLandInfo!({
    worker_total: 3,
    worker_remain: 3,
    worker_process: 0,
    res_refresh_num: 0,
    auto_deadline: now + 3600,
    ...more,
  })
const card = (uid: number) => ({ uid }) as NonNullable<LandRes['owner']>

const asked = vi.spyOn(LingDiProxy, 'reqLandList').mockReturnValue(undefined as never)
const sent = vi.spyOn(LingDiProxy, 'reqLandGatherBatch').mockReturnValue()
const said = vi.spyOn(GFun, 'showMessageNotice').mockReturnValue(undefined as never)

beforeEach(() => {
  vi.useFakeTimers({ now: now * 1000 })
  GServer.systemTime = now - 1
  GData.initDynamicData()
  // Uses a new player, for whom no filter is saved.
  me++
  Object.assign(user, { uid: me, level: 25 })
  info()
  // Only places 1 and 2 are free; place 3 has the status AT_WORK.
  lingDiHub.RespLandResPanel!({ uid: me, res: [place(1), place(2, { res_id: 21 }), place(3, { status: 2 })] })
})
afterEach(() => {
  // A steward left at work would carry his timer into the next test.
  steward.stop()
  vi.clearAllMocks()
  vi.useRealTimers()
})

/** The server's answer to the steward: the lands to visit. */
const answer = () => {
  // Resources and places belong together by index: 12 is at 81, 13 at 82 and 11 at 83.
  const neighbor = [{ player: card(800), res: [12, 13, 11], land_id: [81, 82, 83] }]
  lingDiHub.RespLandList!({ neighbor, hostile: [], refresh_time: 0, refresh: 2 } as RespLandList)
}
/**
 * However many seconds pass, the game clock advances in one step, as on a device that has slept.
 */
const pass = (seconds: number) => {
  vi.setSystemTime(Date.now() + seconds * 1000)
  clock.advance(1000)
}

it("sends one farmer to another player's land and the rest to the own one, by the player's filter", () => {
  expect(steward.start()).toBe(false)
  expect(said).toHaveBeenCalledWith(322)
  steward.wish(0, { selected: true, selectidx: 0 })
  expect(steward.start()).toBe(true)
  answer()
  const [chosen] = sent.mock.lastCall!
  // Once one place of owner 800 is drawn, his others drop out. The draw is random, so only the
  // number is certain.
  expect(chosen.filter(id => id > 80)).toHaveLength(1)
  expect(chosen.filter(id => id < 80)).toEqual([1])

  // The player's own land has no resource of the second level or above.
  steward.wish(0, { selectidx: 1 })
  answer()
  expect(sent.mock.lastCall![0]).toHaveLength(1)
  // Index 1 stands for level 2, which resources 12 and 13 reach. Level 3 counts although the
  // player can't see it yet, and 83 is left out.
  expect([81, 82]).toContain(sent.mock.lastCall![0][0])
  steward.stop()
  answer()
  expect(sent).toHaveBeenCalledTimes(2)
})

it('searches once a minute, also after the device has slept, and stops when the contract ends', () => {
  steward.wish(1, { selected: true })
  steward.start()
  for (let second = 0; second < 59; second++) pass(1)
  // The first search runs within start, and the next is due 60 seconds later.
  expect(asked).toHaveBeenCalledTimes(1)
  pass(1)
  expect(asked).toHaveBeenCalledTimes(2)
  pass(600)
  // The reconnection after a long sleep brings the server's time.
  GServer.systemTime = Date.now() / 1000
  pass(1)
  // The ten minutes asleep lead to one search, not ten, because the steward compares times instead
  // of counting ticks.
  expect(asked).toHaveBeenCalledTimes(3)
  expect(pool.isGuaJi).toBe(true)
  for (let minute = 0; minute < 60; minute++) pass(60)
  expect([pool.isGuaJi, said.mock.lastCall![0]]).toEqual([false, 330])
  // Without a new deadline the first look would stop him at once, and the daily reset would have
  // nothing left to stop.
  info({ auto_deadline: Date.now() / 1000 + 3600 })
  steward.start()
  GEvent.dispatch('EVENT_DAILY_RESET')
  expect(pool.isGuaJi).toBe(false)
})

it('the list of working farmers follows the changes of each place', () => {
  lingDiHub.RespLandWorkerInWork!({ res: [place(1, { status: 2, worker_num: 1 }), place(2)] })
  lingDiHub.RespLandRes!({ res: place(1, { status: 2, worker_num: 3 }) })
  // Place 2 stays although nobody works there: a full list is stored as it comes, and only updates
  // of single places are checked with isOwnWork.
  expect(pool.lingdiWorkerInWork!.res.map(({ worker_num }) => worker_num)).toEqual([3, 0])
  lingDiHub.RespLandRes!({ res: place(1) })
  expect(pool.lingdiWorkerInWork!.res.map(({ land_id }) => land_id)).toEqual([2])
  // The same message also updates the land; a place without an owner counts as the player's own.
  expect(pool.getLingdiResInfoByUid(me)!.res[0]!.status).toBe(1)
  pool.init()
  expect([pool.lingdiWorkerInWork, pool.getLingdiResInfoByUid(me), pool.idle]).toEqual([
    undefined,
    undefined,
    0,
  ])
})
