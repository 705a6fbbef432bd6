/*
 * Checks the treasure pool, auto-hunt and the paid requests against small made-up tables and
 * server messages. `answer` passes a search result through the hub, and the tests then look at the
 * pool, the events raised or the requests sent. The pool, the player and the `AutoHunt` are
 * created once for all tests, and the hook before each test resets only the pool. Waiting is
 * simulated by advancing `clock`.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { RespTreasureFind } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { clock } from '../../engine/clock'
import { GNet } from '../../net/GNet'
import { AutoHunt } from './AutoHunt'
import { MyTreasureDataPool } from './MyTreasureDataPool'
import { TreasureProxy } from './TreasureProxy'
import { gradeOf } from './TreasureToolReforgeAttrComp'
import { treasureHub } from './treasureHub'

const treasure = (id: number, quality: number, treasure_type: number, attribute = 1) => ({
  id,
  _name: `find ${id}`,
  quality,
  treasure_type,
  max_attr: `${attribute}#1000`,
})
/**
 * Find 1 has quality 3 and type 1, find 2 quality 5 and type 2. Find 3 has quality 6 and type 5,
 * for which the house has no slots. Order 1 asks for two artifacts of type 1, order 2 for a single
 * find 3.
 */
const user = startPlayer({
  Treasure: { 1: treasure(1, 3, 1), 2: treasure(2, 5, 2, 6), 3: treasure(3, 6, 5) },
  TreasureHouse: { 1: { collage: '1|1|1|1' }, 2: { collage: '1|2|1|1' } },
  TreasureFinder: { 0: { id: 0 }, 4: { id: 4 } },
  TreasureOrder: { 1: { order_type: 1, param1: 2, param2: 1 }, 2: { order_type: 2, param1: 1, param2: 3 } },
  TreasureHandbook: { 7: { id: 7, combination: '1|2', treasure_attr: '1#50' } },
  TreasureAttr: { 1: { show_type: 1 }, 4: { show_type: 0 } },
  Auto: { 1: { param1: '0|3|4|5' } },
  Config: { 63: { parameter: '1#51#1' }, 76: { parameter: '10000' } },
  Notice: { 224: { _notice: 'sold' }, 285: { _notice: 'given' }, 4704: { _notice: '{value} waits' } },
})
const pool = new MyTreasureDataPool()
Object.assign(GData, { myTreasureDataPool: pool, myAdsDataPool: { runningCard() {} } })

/** The server's answer to a search: this treasure, or none. */
function answer(tid?: number, more: Partial<RespTreasureFind> = {}) {
  // The artifact's id is 70 plus its table id, so a sale of find 1 is recorded below as 71.
  const artifact = tid ? { artifact_id: 70 + tid, tid, slot: 0, flawless: 5000 } : undefined
  treasureHub.RespTreasureFind!({
    artifact,
    result: 0,
    is_new: 0,
    is_flawless_up: 0,
    ...more,
  } as RespTreasureFind)
}

beforeEach(() => pool.init())

test('adds up the attributes of house and handbook, matches finds with orders, and drops detectors that are used up', () => {
  pool.onRespTreasureArtifact({ artifacts: [{ artifact_id: 5, tid: 1, slot: 0, flawless: 9999 }] })
  pool.onRespTreasureBook({ actived_book: [7] })
  // At a flawlessness of 9999, the maximum of 1000 gives 999.9, which is rounded down.
  expect(pool.artifactAttrs).toEqual([{ id: 1, value: 999 }])
  // The handbook entry adds its 50 to the 999 from the house.
  expect(pool.TreasureAttrTotal).toEqual([{ id: 1, value: 1049 }])
  pool.onRespTreasureArtifactRemove({ artifact_id: 5 })
  expect(pool.TreasureAttrTotal).toEqual([{ id: 1, value: 50 }])
  // On house level 1 each type has one slot. The second slot of type 2 (index 1) comes with level
  // 2, whose row is 1|2|1|1.
  expect([pool.openSlots(2), pool.levelForSlot(2, 1)]).toEqual([1, 2])

  const order = (order_id: number, slot: number, count: number) => ({ order_id, slot, count, rewarded: 0 })
  answer(1)
  expect(pool.isCommitted()).toBe(false)
  pool.onRespTreasureOrder({ orders: [order(1, 0, 1), order(2, 1, 0)] })
  expect(pool.isCommitted()).toBe(true)
  // This message changes only slot 0, where order 1 now has two of two and takes no more. Order 2
  // stays in slot 1, so find 3 is still asked for.
  pool.onRespTreasureOrder({ orders: [order(1, 0, 2)] })
  expect(pool.isCommitted()).toBe(false)
  answer(3)
  expect(pool.isCommitted()).toBe(true)

  pool.onRespTreasureProbe({ probes: [{ probe_id: 4, num: 2 }] })
  pool.curDetectorId = 4
  expect(pool.isDetectorEnough()).toBe(true)
  pool.onRespTreasureProbe({ probes: [{ probe_id: 4, num: 0 }] })
  expect([pool.isDetectorEnough(), pool.DetectorList.length]).toEqual([false, 1])

  // `show_type` decides the format: attribute 1 is shown as a percentage with two decimals,
  // attribute 4 as the plain number.
  expect([1, 4].map(id => pool.fromatAttrValue({ id, value: 1250 }))).toEqual(['12.50%', '1250'])
  // A value equal to the last bound still belongs to it, so 300 gives index 2. Above that bound
  // the grade jumps to 4.
  expect([50, 150, 300, 301].map(value => gradeOf(value, [[100], [200], [300]]))).toEqual([0, 1, 2, 4])
})

test('a search raises its event with -1, then with the result; during the login it raises none', () => {
  user.isLogin = true
  const told: number[] = []
  const listen = (_: string, result: number) => void told.push(result)
  GEvent.on('EVENT_TREASURE_FIND', told, listen)
  answer(1)
  answer()
  answer(undefined, { result: 2 })
  user.isLogin = false
  answer(1)
  GEvent.off('EVENT_TREASURE_FIND', told, listen)
  // The find gives -1 and 0, the empty answer only -1, and the one with result 2 gives -1 and 2.
  // The last find comes while `isLogin` is false and adds nothing.
  expect(told).toEqual([-1, 0, -1, -1, 2])
})

const auto = new AutoHunt()
afterAll(() => auto.dispose())

test('auto-hunt decides by the settings, repeats a request without an answer, and stops at a refusal', async () => {
  user.isLogin = true
  const sent: unknown[] = []
  let setting: object = { equip_quality_ui: 9, isup: true, isstopnew: true }
  // The mock reads `setting` at each call, so assigning a new object further down changes the
  // settings in the middle of the test.
  vi.spyOn(GData, 'getLocalData').mockImplementation(() => JSON.stringify(setting))
  vi.spyOn(GFun, 'showMessage').mockReturnValue(undefined)
  vi.spyOn(GData.myBagInfoPool, 'checkItemEnough').mockReturnValue(true)
  vi.spyOn(pool, 'isAutoAllowed', 'get').mockReturnValue(true)
  let isLost = true
  // Records the request. While `isLost` is true it resolves to undefined, as if no answer had
  // come.
  const send = (step: unknown) => {
    sent.push(step)
    return Object.assign(Promise.resolve(isLost ? undefined : ({} as never)), { isTaken: true })
  }
  vi.spyOn(TreasureProxy, 'reqTreasureFind').mockImplementation(() => send('search'))
  vi.spyOn(TreasureProxy, 'reqTreasureArtifactSell').mockImplementation(send)
  vi.spyOn(TreasureProxy, 'reqTreasureOrderCommit').mockImplementation(() => send('hand in'))
  GEvent.on('EVENT_TREASURE_GET', sent, () => sent.push('ask'))
  // Emptying the list means that each check sees only the steps since the previous one.
  const steps = () => sent.splice(0)
  const later = async () => {
    // Lets the callbacks of resolved requests run first, so that any timer they start exists
    // before the clock moves.
    for (let step = 0; step < 9; step++) await undefined
    clock.advance(1100)
    return steps()
  }

  GEvent.dispatch('EVENT_TREASURE_AUTOFIND')
  expect([steps(), pool.isAuto]).toEqual([['search'], true])
  expect(await later()).toEqual(['search'])
  // The repeated search was sent while requests were still being lost, so one more follows. That
  // third one is answered, and nothing is sent after it.
  isLost = false
  expect(await later()).toEqual(['search'])
  expect(await later()).toEqual([])

  // Delivers a find, has auto-hunt decide on it, and returns what it did.
  const decide = (...found: Parameters<typeof answer>) => {
    answer(...found)
    GEvent.dispatch('EVENT_TREASURE_AUTOSELL')
    return steps()
  }
  // The chosen quality is no longer in the list, so the last one applies: 5.
  isLost = true
  // Quality 3 is below the limit and no order asks for the find, so it is sold. This sale is lost,
  // which is why it is repeated below.
  expect(decide(1)).toEqual([71])
  isLost = false
  expect(await later()).toEqual([71])
  expect(decide(2)).toEqual(['ask'])
  expect(GFun.showMessage).toHaveBeenLastCalledWith('find 2 waits')
  expect(decide(1, { is_new: 1 })).toEqual(['ask'])
  // Find 3 is sold although it is new and has quality 6: its type has no slot in the house.
  expect(decide(3, { is_new: 1 })).toEqual([73])
  pool.onRespTreasureOrder({ orders: [{ order_id: 1, slot: 0, count: 0, rewarded: 0 }] })
  expect(decide(1)).toEqual(['hand in'])

  // With default settings, rare finds are left to the player. Others go to orders first, then to free slots.
  setting = {}
  const order = (count: number) =>
    pool.onRespTreasureOrder({ orders: [{ order_id: 1, slot: 0, count, rewarded: 0 }] })
  const fill = (tid: number) =>
    pool.onRespTreasureArtifact({ artifacts: [{ artifact_id: 9, tid, slot: 0, flawless: 1 }] })
  expect([decide(2), decide(1)]).toEqual([['ask'], ['hand in']])
  order(2)
  // The order is complete now, so find 1 is left to the player for the free slot of its type. Find
  // 3 fits no slot and is sold.
  expect([decide(1), decide(3)]).toEqual([['ask'], [73]])
  fill(1)
  // With the slot of type 1 taken, find 1 is sold. Find 2 is still left to the player because of
  // its quality.
  expect([decide(2), decide(1)]).toEqual([['ask'], [71]])
  setting = { isup: false }
  order(0)
  // The order is open again, but with `isup` off nothing is handed in, and the slot is still
  // taken.
  expect(decide(1)).toEqual([71])

  // Auto-hunt doesn't search while a find waits.
  GEvent.dispatch('EVENT_TREASURE_REAUTOFIND')
  clock.advance(1100)
  expect(steps()).toEqual([])
  // An empty answer clears the waiting find. The two events that follow must still lead to a
  // single search.
  answer()
  GEvent.dispatch('EVENT_TREASURE_REAUTOFIND')
  GEvent.dispatch('EVENT_TREASURE_REAUTOFIND')
  clock.advance(1100)
  expect(steps()).toEqual(['search'])

  GEvent.dispatch('EVENT_REFUSED', { route: 'ReqTreasureFind', code: 7, info: '' })
  expect(pool.isAuto).toBe(false)
  clock.advance(20_000)
  expect(steps()).toEqual([])
})

test('repeated taps on a slow connection pay for one reforge and one new order', () => {
  // Messages count as sent but are never answered, so the first requests are still open when the
  // second round comes.
  const send = vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
  for (const _ of [1, 2]) {
    TreasureProxy.reqTreasureStaffReforge(1, false)
    TreasureProxy.reqTreasureOrderReset(0)
    clock.advance(2000)
  }
  expect(send.mock.calls.map(([name]) => name)).toEqual(['ReqTreasureStaffReforge', 'ReqTreasureOrderReset'])
})
