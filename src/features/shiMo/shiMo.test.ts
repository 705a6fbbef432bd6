/*
 * Checks the servitor feature through its public parts: messages go in through shiMoHub, and the
 * tests look at the pool, the raised events and the requests sent. Small tables replace the game
 * data, and sending is mocked, so no server is needed. The tests share one pool object, and each
 * sets up the servitors it relies on.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Servitor, ServitorRecruitInfo } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { clock } from '../../engine/clock'
import { GNet } from '../../net/GNet'
import { moFaZhen } from '../moFaZhen/feature'
import { shiMo } from './feature'
import { chooseFood, eat, type Food } from './feeding'
import { RecruitPool, ShiMoProxy } from './ShiMoProxy'
import { codeIn } from './shareCode'
import { shiMoHub } from './shiMoHub'

const pool = shiMo.pools!.myShiMoDataPool!
GData.addPools({ ...moFaZhen.pools, ...shiMo.pools })

/**
 * The fields are spread last, so a test names only what differs from a level 1, rank 1 servitor
 * with conf_id 3.
 */
const servitor = (pid: number, fields: Partial<Servitor> = {}) =>
  ({ pid, conf_id: 3, level: 1, rank: 1, attr: [pid], talents: [], ...fields }) as Servitor

beforeEach(() => {
  vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
  // Quality equals the id here, so conf_id 3 and conf_id 4 give servitors of different quality.
  const quality = (id: number) => ({ id, quality: id, rank: 2, release_items: `1#12#${id}` })
  startPlayer({
    RoleUpgrade: {},
    Config: { 42: { id: 42, parameter: '2' } },
    Servitor: { 3: quality(3), 4: quality(4) },
    ServitorLevel: { 1: { exp: 100 }, 2: { exp: 100 }, 3: { exp: 100 } },
    ServitorMagicCircle: { 1: { upper: 2 }, 2: { upper: 3 } },
    ServitorRank: { 1: { level: 20 }, 2: { level: 40 } },
    ServitorRankCost: { '3_1': { cost: '1#12#6' }, '3_2': { cost: '1#12#9' } },
  })
})

it('keeps the same list, and reports a rank-up only if the message contains a single servitor', () => {
  // Taken before the first message. The later check on this same array passes only if the pool
  // changes its list in place.
  const list = pool.allShiMoInfo
  const events: unknown[] = []
  // Records the bare name if there is no payload, or the name with the former rank for a rank-up.
  const hear = (name: string, before?: Servitor) => events.push(before ? [name, before.rank] : name)
  GEvent.on('EVENT_SHIMO_UPDATE', null, hear)
  GEvent.on('EVENT_SHIMO_RANK_UP', null, hear)
  const receive = (...servitors: Servitor[]) => shiMoHub.RespServitor!({ servitors })
  receive(servitor(1), servitor(2))
  receive(servitor(1, { rank: 2 }))
  // Both servitors rise in rank here, yet only a general update is expected, because the message
  // holds two of them.
  receive(servitor(1, { rank: 3 }), servitor(2, { rank: 2 }))
  shiMoHub.RespServitorBanish!({ pid: 1 })
  expect(list.map(({ pid, rank }) => [pid, rank])).toEqual([[2, 2]])
  const update = 'EVENT_SHIMO_UPDATE'
  expect(events).toEqual([update, update, ['EVENT_SHIMO_RANK_UP', 1], update, update])
})

it('a rank-up consumes servitors at rest that have the same quality and level 1, but no borrowed ones', () => {
  const [eater, guest] = [servitor(1, { level: 20 }), servitor(2, { share_info: { owner: 'Ann' } })]
  const others = [
    servitor(3),
    servitor(4, { conf_id: 4 }),
    servitor(5, { level: 2 }),
    servitor(6),
    servitor(7),
  ]
  pool.onRespServitor({ servitors: [eater, guest, ...others] })
  // The 0 is an empty place, so the expected count of equipped servitors is 2, not 3.
  pool.onRespServitorEquipped({ equipped: [7, 0, 2] })
  // Of the others, 4 has another quality, 5 is above level 1 and 7 is equipped. Only 3 and 6
  // remain.
  expect(pool.getCanEatShiMoList(eater).map(({ pid }) => pid)).toEqual([3, 6])
  expect([pool.getEquipCount(), pool.isShiMoBagFull()]).toEqual([2, true])
  // Quality 4 comes first, then falling pid. Level has no say: servitor 1 is last in spite of
  // level 20.
  expect(pool.getUnEquippedShiMoList().map(({ pid }) => pid)).toEqual([4, 6, 5, 3, 1])
})

it('a servitor can rank up with enough levels and hearts, unless it is borrowed or has its highest rank', () => {
  const ready = (fields: Partial<Servitor>) => pool.checkShiMoRankUp(servitor(1, { level: 20, ...fields }))
  // Level 20 is enough for rank 1, so only the missing hearts refuse here. The coin message below
  // supplies them.
  expect(ready({})).toBe(false)
  GData.myUserInfoPool.onRespCoin({ coins: [{ id: 12, num: 9 }] })
  expect([ready({}), ready({ level: 19 }), ready({ share_info: { owner: '' } })]).toEqual([
    true,
    false,
    false,
  ])
  // Level 40 meets the row for rank 2, so it is the rank that refuses: the Servitor rows above end
  // at rank 2.
  expect(ready({ level: 40, rank: 2 })).toBe(false)
})

it("chooses food for the next level in the order of the list, and counts the servitor's bonus", () => {
  const food = (exp: number, count: number): Food => ({ itemid: exp, exp, count, useCount: 0 })
  const chosen = (foods: Food[], exp_item_addon = 0) => {
    const sum = chooseFood(foods, servitor(1, { exp: 0, exp_item_addon }))
    return [...foods.map(({ useCount }) => useCount), sum]
  }
  // Level 1 needs 100. The single piece of 50 leaves 50, which takes ceil(50 / 10) = 5 pieces of
  // the next food, 100 in all.
  expect(chosen([food(50, 1), food(10, 10)])).toEqual([1, 5, 100])
  // A bonus of 10,000 doubles each piece to 120. One piece covers the 100, so the second food
  // isn't touched, and the sum includes the surplus.
  expect(chosen([food(60, 5), food(10, 10)], 10_000)).toEqual([1, 0, 120])
  expect(chosen([food(50, 0)])).toEqual([0, 0])

  const preview = { level: 1, exp: 0 }
  // 250 * 12000 / 10000 = 300. Levels 1 and 2 take 100 each, and the last 100 stays at level 3,
  // the highest allowed, although it would pay for another level.
  expect(eat(preview, food(250, 1), servitor(1, { exp_item_addon: 2000 }), 3)).toBe(300)
  expect(preview).toEqual({ level: 3, exp: 100 })
})

it('new candidates raise the event of their row, other changes a general one', () => {
  const events: string[] = []
  const names = ['EVENT_SHIMO_RECRUIT_NORMAL', 'EVENT_SHIMO_RECRUIT_HIGH', 'EVENT_SHIMO_RECRUITINFO'] as const
  for (const name of names) GEvent.on(name, null, heard => events.push(heard))
  // The mark at index 0 goes to id 1, the next to id 2. So receive(1, 1) refreshes both rows, and
  // receive(0) refreshes none.
  const receive = (...marks: number[]) =>
    shiMoHub.RespServitorRecruitInfo!({
      infoes: marks.map((is_refresh, index) => ({ id: index + 1, is_refresh }) as ServitorRecruitInfo),
    })
  receive(1, 1)
  receive(0)
  expect(events).toEqual(names)
})

it('the code in a scanned text begins after the first question mark', () => {
  expect(['https://a/?uid=1&x=?', 'no code', '?'].map(codeIn)).toEqual(['uid=1&x=?', '', ''])
})

it('repeated taps on a slow connection send one request to feed and one for new candidates', () => {
  // The mocked sendMsg brings no reply, so the first requests are still unanswered when the second
  // round repeats them.
  for (const _ of [1, 2]) {
    ShiMoProxy.reqServitorExpUp(1, [{ itemid: 13, useCount: 2 }])
    ShiMoProxy.reqServitorRecruitRefresh(RecruitPool.HIGH)
    clock.advance(2000)
  }
  const sent = vi.mocked(GNet.sendMsg).mock.calls.map(([name]) => name)
  expect(sent).toEqual(['ReqServitorExpUp', 'ReqServitorRecruitRefresh'])
})
