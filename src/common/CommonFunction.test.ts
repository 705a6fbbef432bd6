/*
 * Checks the shared helpers for attributes, prices, jumps and chat against a few small table rows.
 * Each test starts with a new player and with silent spies for toasts and events, so the tests
 * read what would have been shown or raised from the recorded calls.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLanguage } from '../core/GLanguage'
import { GNet } from '../net/GNet'
import { JumpType } from '../tables'
import { CommonFunction } from './CommonFunction'
import { ChatChannel, MessageType } from './chat'
import { startPlayer } from './testing'

const toast = vi.spyOn(GFun, 'showMessage')
const event = vi.spyOn(GEvent, 'dispatch')
/**
 * The text begins with the row's id, so a toast tells which notice it came from: `3336` is row 333
 * with the value 6.
 */
const notices = Object.fromEntries([122, 130, 131, 132, 333].map(id => [id, { id, _notice: `${id}{value}` }]))

beforeEach(() => {
  toast.mockReset().mockReturnValue(undefined)
  event.mockReset().mockReturnValue()
  startPlayer({
    BasicAttribute: { 1: { id: 1, show_type: 0 }, 8: { id: 8, show_type: 1 } },
    Config: { 76: { id: 76, parameter: '10000' }, 164: { id: 164, parameter: '100' } },
    Notice: notices,
    Getway: { 1: { id: 1, unlockld: -1, value: 31 }, 2: { id: 2, unlockld: 6, value: 32 } },
    Unlock: { 6: { id: 6 }, 24: { id: 24 } },
    Rune: { 3: { id: 3, attr: '1#10', attr_level: '1#2|8#5' } },
    Wings: { 4: { id: 4, rank: 3, attr: '1#1' } },
    WingsRank: { 3: { id: 3, attr_rank: '1#10' } },
    WingsFuLing: { '1_0': { id: 1, attr: '2#1' }, '2_5': { id: 2, attr: '2#4' } },
    WingsSkin: { 9: { id: 9, attr: '1#100', attr_rank: '1#1000|3#7' } },
    Platform: { overseas: { id: 'overseas', money_type: 2 } },
  })
})

const attr = (id: number, value: number) => ({ id, value })

it('merging adds to existing attributes and appends the others, both multiplied by the factor', () => {
  // Attribute 1 becomes 5 + 10 × 3 = 35. Attribute 2 is new and starts at 10 × 3 = 30.
  const total = [attr(1, 5)]
  CommonFunction.mergeEquipAttrs([attr(1, 10), attr(2, 10)], total, 3)
  expect(total).toEqual([attr(1, 35), attr(2, 30)])
})

it('totals leave table rows unchanged', () => {
  const wing = { level: 4, exp: 0, skin: 9, inject: [0, 5] }
  // Attribute 1 is 1 from the level, 10 from the rank, 100 from the skin and 1000 × rank 3 from
  // the skin's `attr_rank`. Attribute 3 is 7 × 3, and attribute 2 adds the injections, 1 + 4.
  const expected = [attr(1, 3111), attr(2, 5), attr(3, 21)]
  expect(CommonFunction.getWingAttrsAll(wing)).toEqual(expected)
  // The second call would give more if the first had added to the rows themselves.
  expect(CommonFunction.getWingAttrsAll(wing)).toEqual(expected)
  // The level multiplies `attr_level` alone: 10 + 2 × 4 = 18, and 5 × 4 = 20.
  expect(CommonFunction.getFuShiAttrs({ id: 3, level: 4 })).toEqual([attr(1, 18), attr(8, 20)])
  expect(CommonFunction.getFuShiAttrs({ id: 0, level: 4 })).toEqual([])
  expect(CommonFunction.attrSupply([attr(28, 2), attr(30, 1)])).toHaveLength(28)
})

// Attributes with `show_type` 1 are percentages, 100 being 1%. Fractions are cut before the factor
// applies: 7.8 becomes 7, and 7 × 0.57 = 3.99 is shown as 3.
it.each([
  [attr(1, 7.8), ['7', '7', '3']],
  [attr(8, 1999.9), ['19.99%', '19.99%', '11.39%']],
  [attr(8, 1200), ['12%', '12.00%', '6.84%']],
  [attr(8, 100), ['1%', '1.00%', '0.57%']],
])('%j is shown as %j', (data, texts) => {
  // Taken off their object, these functions run without `this` and must not need it.
  const { fromatAttrValue, fromatAttrValueWithZero, fromatTreasureAttrValue } = CommonFunction
  expect([
    fromatAttrValue(data),
    fromatAttrValueWithZero(data),
    fromatTreasureAttrValue(data, 2, 0.57),
  ]).toEqual(texts)
})

it('a price is in the currency of the platform', () => {
  // No row of `Platform` has this id, so the price falls back to ￥.
  GLanguage.platform.operation_plat = 'unknown'
  expect(CommonFunction.fromatPayPrice(6)).toBe('￥ 6.00')
  GLanguage.platform.operation_plat = 'overseas'
  expect(CommonFunction.fromatPayPrice(4.99)).toBe('$ 4.99')
})

it('a source opens its panel once its function is unlocked', () => {
  const go = (getway: number, jump = JumpType.OPEN_PANEL) => CommonFunction.gotoFunction(jump, getway)
  // Source 1 has no condition (-1), source 2 needs function 6, and source 3 has no row. The last
  // call fails because of its jump type.
  expect([go(1), go(2), go(3), go(1, 2 as JumpType)]).toEqual([true, false, false, false])
  expect([event.mock.calls, toast.mock.calls.length]).toEqual([[['EVENT_OPEN_PANEL', 31]], 1])
  GData.myUserInfoPool.onRespUnlock({ is_new: 0, unlocked: [6] })
  expect(go(2)).toBe(true)
})

it('a chat message passes all checks, or reports the first that fails', () => {
  const sent = vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
  const turns = [false]
  const legion = { my_legion: { legion_id: 0 } }
  Object.assign(GData, {
    myJunTuanDataPool: { myJunTuanInfo: legion },
    myChatDataPool: { isAllowedSend: () => turns.shift() ?? false },
  })
  const say = (pS: string, typ = MessageType.text) =>
    CommonFunction.sendChatMsg({ typ, pS, pN: 0 }, ChatChannel.legion)
  const user = GData.myUserInfoPool
  user.onRespRmbLimit({ chat: 650, legion_create: 0 })
  user.onRespPaidRmb({ rmb: 600 })
  say('你好')
  user.onRespPaidRmb({ rmb: 650 })
  say('你好')
  // The pool holds this same object, so the player is in a legion from here on.
  legion.my_legion.legion_id = 8
  say('')
  // The stub refuses every turn, yet the help message is sent. The plain text after it fails with
  // notice 132.
  expect([say('12', MessageType.help), say('你好')]).toEqual([true, false])
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['3336', '130', '131', '132'])
  expect(sent.mock.calls).toEqual([['ReqChat', { channel: 2, content: '{"typ":2,"pS":"12","pN":0}' }]])
})
