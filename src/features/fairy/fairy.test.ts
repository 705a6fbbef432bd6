/*
 * Tests the pool, the hub, the red points and the egg request of the fairies together. Server
 * messages go straight to the hub handlers, and the tests then read the pool or ask a red point
 * for its state. The tests share the one pool that the feature creates.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Fairy } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { clock } from '../../engine/clock'
import type { RedPointCheck } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { GNet } from '../../net/GNet'
import { EggRefresh, FairyProxy } from './FairyProxy'
import { fairy as feature } from './feature'

const pool = feature.pools!.myFairyDataPool!
const hub = feature.hub!
// The hub handlers and red points reach the pool through `GData`, so it must be registered before
// a test calls them.
GData.addPools(feature.pools!)

const fairy = (id: number, tid: number, fields: Partial<Fairy> = {}): Fairy => ({
  id,
  tid,
  level: 1,
  rank: 1,
  rank_attr: [],
  refund: [],
  ...fields,
})
const ids = () => pool.fairyOwnList.map(({ msg }) => msg.id)
/**
 * Asks the check itself and leaves its `gate` out.
 */
const isOn = (key: RedPoint) => !!(feature.redPoints![key] as RedPointCheck).isOn()

beforeEach(() => {
  const kind = (id: number, quality: number) => ({ id, quality, max_level: 50 })
  // A level costs 4 of item 18, and a rank-up 100 of item 17. Only rank 1 has a price, so the
  // fairies here keep that rank.
  startPlayer({
    RoleUpgrade: {},
    Fairy: { 1: kind(1, 2), 2: kind(2, 5), 3: kind(3, 5), 4: kind(4, 3) },
    FairyDevelopConsume: { 1: { cost_level: '1#18#4', cost_rank: '1#17#100' } },
    FairyHandbook: { 1: { id: 1, combination: '1|4' } },
  })
})

it('keeps one sorted list with the same objects, and clears it when the player leaves', () => {
  const events: string[] = []
  for (const name of ['EVENT_FAIRY_LEVELUP', 'EVENT_FAIRY_GET'] as const)
    GEvent.on(name, null, () => events.push(name))
  const list = pool.fairyOwnList
  hub.RespFairy!({ fairy_bag: [fairy(11, 4), fairy(12, 2), fairy(13, 3)] })
  // `splice(0)` empties the log as it returns it. All three fairies are new, so there is no
  // level-up event.
  expect(events.splice(0)).toEqual(['EVENT_FAIRY_GET'])
  hub.RespFairyInfo!({ cur_fairy: 0, actived_team: [] })
  // Nobody is beside the hero, so quality decides: 13 and 12 have 5, and 11 has 3. Between equals
  // the higher kind comes first, 3 before 2.
  expect(ids()).toEqual([13, 12, 11])
  // Two messages in a row check that the mark moves from 11 to 12 and doesn't stay on both.
  hub.RespFairyInfo!({ cur_fairy: 11, actived_team: [1, 2] })
  hub.RespFairyInfo!({ cur_fairy: 12, actived_team: [1] })
  expect(ids()).toEqual([12, 13, 11])
  expect(pool.fairyOwnList.filter(({ cur }) => cur)).toEqual([pool.fairyCurinfo])
  expect([pool.fairyCurid, pool.fairyActiveTeam]).toEqual([2, [1]])

  events.length = 0
  // Fetched before the update, so that the level read from it later proves that the object was
  // changed in place.
  const grown = pool.fairyOwnMap.get(13)
  hub.RespFairy!({ fairy_bag: [fairy(13, 3, { level: 7 }), fairy(14, 1)] })
  expect(events).toEqual(['EVENT_FAIRY_LEVELUP', 'EVENT_FAIRY_GET'])
  expect(grown!.msg.level).toBe(7)
  hub.RespFairyRemove!({ id: [13, 99] })
  // The unknown id 99 is ignored. Fairy 14 is last because new fairies are appended, and no
  // message has sorted the list since.
  expect([ids(), pool.fairyOwnMap.has(13)]).toEqual([[12, 11, 14], false])
  expect(pool.fairyOwnList).toBe(list)

  pool.init()
  expect([list.length, pool.fairyCurid, pool.fairyEgg]).toEqual([0, 0, null])
})

it('marks the working fairies, also after one has changed slots or is gone', () => {
  const working = () => pool.fairyOwnList.filter(({ dispach }) => dispach).map(({ msg }) => msg.id)
  hub.RespFairy!({ fairy_bag: [fairy(11, 4), fairy(12, 2)] })
  hub.RespFairyLaborInfo!({ labors: [11, 12, 0, -1], gain: 0 })
  // Slot 2 is free, but both fairies work, so nobody could fill it and the red point stays off.
  expect([working(), isOn(RedPoint.MODULE_FAIRY_LABORFAIRY)]).toEqual([[11, 12], false])
  // 11 moves to slot 1 and 12 stops working. 99 isn't owned, so slot 2 counts as open but has no
  // worker.
  hub.RespFairyLaborInfo!({ labors: [0, 11, 99, -1], gain: 0 })
  expect([working(), isOn(RedPoint.MODULE_FAIRY_LABORFAIRY)]).toEqual([[11], true])
  expect([0, 1, 2, 3, 4].map(slot => pool.workerIn(slot)?.msg.id)).toEqual([undefined, 11, ...Array(3)])
  // Slot 3 is locked by its negative value. Slot 4 lies past the end of the array and counts as
  // locked too.
  expect([2, 3, 4].map(slot => pool.isSlotOpen(slot))).toEqual([true, false, false])
})

it('red points appear for a complete team of the handbook, and when the fairy beside the hero can grow', () => {
  const canGrow = () => isOn(RedPoint.MODULE_FAIRY_LVUP)
  const hasTeam = () => isOn(RedPoint.MODULE_FAIRY_BOOK)
  const own = (id: number, num: number) => GData.myUserInfoPool.onRespCoin({ coins: [{ id, num }] })
  // Fairy 12 returns 50 stones, of which the red point counts four fifths, that is 40.
  const rich = { refund: [{ clazz: 1, id: 17, num: 50 }] }
  expect([hasTeam(), canGrow()]).toEqual([false, false])
  hub.RespFairy!({ fairy_bag: [fairy(11, 4), fairy(12, 1, rich)] })
  hub.RespFairyInfo!({ cur_fairy: 11, actived_team: [] })
  hub.RespFairyRoster!({ tid: [1, 4] })
  own(18, 3)
  expect(canGrow()).toBe(false)
  own(18, 4)
  expect(canGrow()).toBe(true)
  // Index 1 is fairy 12, so the fairy screen no longer shows the one beside the hero.
  pool._fairyselectindex = 1
  expect(canGrow()).toBe(false)
  pool._fairyselectindex = 0

  // 60 and four fifths of 50 are exactly the price of 100. The red point needs more than that.
  hub.RespFairy!({ fairy_bag: [fairy(11, 4, { level: 26 })] })
  own(17, 60)
  expect(canGrow()).toBe(false)
  // 61 and 40 make 101, just above the price.
  own(17, 61)
  expect(canGrow()).toBe(true)
  // A fairy at work doesn't count as material, which leaves 61 of the 100 stones.
  hub.RespFairyLaborInfo!({ labors: [12], gain: 0 })
  expect(canGrow()).toBe(false)
  // Fairy 12 was the only one of kind 1. The team stays complete without her, as the roster
  // records whoever was owned at any time.
  hub.RespFairyRemove!({ id: [12] })
  expect(hasTeam()).toBe(true)
  hub.RespFairyInfo!({ cur_fairy: 11, actived_team: [1] })
  expect(hasTeam()).toBe(false)
})

it('repeated taps on a slow connection pay for new eggs only once', () => {
  // The message is swallowed and no answer comes, so the first request is still open at the second
  // tap.
  const send = vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
  for (const _ of [1, 2]) {
    FairyProxy.reqFairyEggRefresh(EggRefresh.SUPER)
    clock.advance(2000)
  }
  expect(send).toHaveBeenCalledOnce()
})
