/*
 * Plays summons through a real MyMoFaZhenDataPool and its Summons, with the network, local
 * storage, home screen and dialog layer mocked. Player actions enter as events, server answers
 * through the hub and hearAnswer, and time by advancing the clock. Two shared arrays record the
 * outcome: `sent` takes requests, `events` takes the animation and the window. The first two tests
 * check the rule for keeping pieces directly.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { SummonEquip } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GStage } from '../../core/GStage'
import { GView } from '../../core/GView'
import { clock } from '../../engine/clock'
import * as home from '../../hud/home/isHomeFree'
import { hearAnswer, hearHeartbeat, onLineLost } from '../../net/answers'
import { GNet } from '../../net/GNet'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { notices } from '../../tables'
import { type AutoSummonSetting, SaleWay } from './autoSummonSetting'
import { MoFaZhenProxy } from './MoFaZhenProxy'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'
import { moFaZhenHub } from './moFaZhenHub'
import { isWorthKeeping } from './worthKeeping'

// A call_cost of '1#4#2' is read as item class 1, id 4 and count 2 per piece, so a summon of three
// costs 6.
startPlayer({
  Equip: { 101: { buwei: 1 }, 201: { buwei: 2 } },
  Auto: { 6: { param1: '6' } },
  ServitorMagicCircle: {
    1: { call_cost: '1#4#2', auto: '1|2' },
    2: { call_cost: '1#4#2', auto: '1|2|3|4|5' },
  },
})
const pool = new MyMoFaZhenDataPool()
const { summons } = pool
// The proxy and the summons read the pool from GData, so it has to be the same object as the
// constant that the tests use.
Object.assign(GData, {
  myMoFaZhenDataPool: pool,
  myShiMoDataPool: { getEquipCount: () => 1 },
  myLimitGiftDataPool: { sendTimelyGiftReq() {} },
})
const user = GData.myUserInfoPool
user.isLogin = true

const piece = (id: number, quality: number, ...attributes: number[]) =>
  ({ id, equipId: 101, quality, random_attr: attributes.map(id => ({ id, value: 1 })) }) as MyEquipData
// Slot 1 is taken and the others are empty. Equipment 201 has buwei 2, so it meets an empty slot
// and is kept in spite of a loss of power.
vi.spyOn(user, 'getEquip').mockImplementation(slot => (slot === 1 ? piece(9, 1) : undefined))

test('the filters, the quality, an empty slot and the change of power decide whether a piece is kept', () => {
  const all = { sellway_ui: SaleWay.FILTERED }
  // With quality 4 as the limit, 3 fails and 4 passes, but a gain of -9 rules it out unless the
  // sale goes by the filters alone. With 6 and 12 as attribute filters, a piece with 6 and 13
  // fails until equip_attr2_2 adds 13.
  const cases: [setting: Partial<AutoSummonSetting>, piece: MyEquipData, gain: number, isKept: boolean][] = [
    [{ equip_quality: 4 }, piece(1, 3), 9, false],
    [{ equip_quality: 4 }, piece(1, 4), 9, true],
    [{ equip_quality: 4 }, piece(1, 4), -9, false],
    [{ equip_quality: 4, ...all }, piece(1, 4), -9, true],
    [{ equip_quality: 4 }, { ...piece(1, 1), equipId: 201 }, -9, true],
    [{ equip_attr1_1: 6 }, piece(1, 3, 6), -9, true],
    [{ equip_attr1_1: 6, equip_attr1_2: 12 }, piece(1, 5, 6, 13), 9, false],
    [{ equip_attr1_1: 6, equip_attr1_2: 12 }, piece(1, 5, 6, 12), -9, true],
    [{ equip_attr1_1: 6, equip_attr1_2: 12, equip_attr2_2: 13 }, piece(1, 5, 6, 13), -9, true],
    [{ equip_attr1_1: 6 }, piece(1, 7, 8), 9, false],
    [{ equip_attr1_1: 6, iskeep: true }, piece(1, 6, 8), -9, true],
    [{ equip_quality: 9, iskeep: true }, piece(1, 5), 9, false],
  ]
  // The inputs stand on both sides of the comparison, so that a failure shows which case it was.
  for (const [setting, piece, gain, isKept] of cases)
    expect([setting, piece, gain, isWorthKeeping(piece, gain, setting)]).toEqual([
      setting,
      piece,
      gain,
      isKept,
    ])
})

test('the proposed quality rises with the circle, and stronger pieces below it are kept', () => {
  const keeps = (quality: number) => isWorthKeeping(piece(1, quality), 0, {})
  pool.onRespSummonGate({ level: 1, exp: 0, next_exp_time: 0, assisted: 0 })
  expect([keeps(1), keeps(2)]).toEqual([false, true])
  pool.onRespSummonGate({ level: 2, exp: 0, next_exp_time: 0, assisted: 0 })
  expect([keeps(3), keeps(4)]).toEqual([false, true])
  // Quality 3 is below the proposed 4, but the gain of 9 saves the piece. Once an attribute filter
  // is set, the gain no longer helps.
  expect(isWorthKeeping(piece(1, 3), 9, {})).toBe(true)
  expect(isWorthKeeping(piece(1, 3), 9, { equip_attr1_1: 6 })).toBe(false)
})

const sent: unknown[] = []
const events: string[] = []
let isFree: boolean
let rests: boolean
let isOpen: boolean

beforeEach(() => {
  GEvent.dispatch('EVENT_LOGIN_OUT')
  pool.init()
  vi.spyOn(GNet, 'isConnect').mockReturnValue(true)
  pool.onRespSummonGate({ level: 1, exp: 0, next_exp_time: 0, assisted: 0 })
  isFree = rests = true
  isOpen = false
  vi.spyOn(GData, 'getLocalData').mockReturnValue(JSON.stringify({ equip_quality: 4, summonnum: 3 }))
  // Records the ids of a sale or the number of a summon: [3, [1]] is a summon of three, then the
  // sale of piece 1. push returns the new length, so the mock reports success.
  vi.spyOn(GNet, 'sendMsg').mockImplementation((_, message) => {
    const { equip_id, num } = message as { equip_id?: number[]; num?: number }
    return !!sent.push(equip_id ?? num)
  })
  vi.spyOn(GFun, 'showMessageNotice').mockClear().mockReturnValue(undefined)
  vi.spyOn(GFun, 'showGetWay').mockImplementation(item => void sent.push(item))
  vi.spyOn(GData.myBagInfoPool, 'checkItemEnough').mockReturnValue(true)
  vi.spyOn(home, 'isHomeFree').mockImplementation(() => isFree)
  vi.spyOn(home, 'isAtRest').mockImplementation(() => rests)
  vi.spyOn(GView, 'isLeaving').mockReturnValue(false)
  const layer = () => ({ panels: isOpen ? [{ name: 'MoFaZhenEquipGetPanel' }] : [] })
  vi.spyOn(GStage, 'getLayer').mockImplementation(layer as never)
  summons.onScene(true)
  // Comes last, to drop what the set-up itself has caused. The arrays are emptied, not replaced,
  // because the mocks and listeners keep pushing to the same ones.
  sent.length = events.length = 0
})
// Plays the part of the dialog. Tests close it by resetting isOpen, which leaves the piece
// undecided.
GEvent.on('EVENT_GET_EQUIP', events, () => {
  events.push('window')
  isOpen = true
})
GEvent.on('EVENT_ZHAOHUAN_DONGHUA', events, () => events.push('light'))

const tap = () => GEvent.dispatch('EVENT_MOFAZHEN_DIANJI')
const startAuto = () => GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME')
const stopAuto = () => GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
/**
 * By default the piece comes from auto-summon and has battle_if_used 1. Tests pass -1 for one that
 * would make the hero weaker.
 */
const told = (id: number, quality: number, flags: Partial<SummonEquip> = {}) => {
  const equip = { id, equipId: 101, quality, level: 1, fixed_attr: [], random_attr: [], clone_attr: [] }
  return {
    equip,
    is_summon: 1,
    is_auto: 1,
    is_replace: 0,
    battle_if_used: 1,
    ...flags,
  } as unknown as SummonEquip
}
/**
 * The pool has to hear the answer first: a summon request counts as answered once the step has
 * left 'asked', and it is the new list that changes the step.
 */
const answer = (...equip: SummonEquip[]) => {
  moFaZhenHub.RespEquipGain!({ equip })
  hearAnswer('RespEquipGain', { equip })
}
/** The server refuses a request, and what waits for it learns this. */
const refuse = (route: string) => {
  hearAnswer('RespErr', { route })
  return settled()
}
/**
 * Each await lets pending promise callbacks run; nine rounds are enough for the chains of awaits
 * used here, without a timer.
 */
const settled = async () => {
  for (let step = 0; step < 9; step++) await undefined
}
/**
 * Moves in steps of 100 ms, so that repeated checks run along the way instead of facing one large
 * jump.
 */
const pass = (ms: number) => {
  for (let passed = 0; passed < ms; passed += 100) clock.advance(100)
}

test('a summon by hand sends one request, shows the piece, and then lets the player decide', () => {
  tap()
  tap()
  expect([sent, summons.step]).toEqual([[1], 'asked'])
  answer(told(1, 1, { is_auto: 0 }))
  tap()
  expect([events, summons.step]).toEqual([['light'], 'showing'])
  summons.onShown()
  expect([events, summons.step]).toEqual([['light', 'window'], 'deciding'])
  // After the player has closed the window, only a tap opens it again.
  isOpen = false
  // After a summon by hand, the checks end as soon as the window has opened, so waiting brings no
  // second one.
  pass(9000)
  tap()
  expect([events, sent]).toEqual([['light', 'window', 'window'], [1]])
  pool.decide(1)
  expect(summons.step).toBe('resting')
  tap()
  // The first answer belongs to the decision, the next one to the summon.
  answer()
  expect(summons.step).toBe('asked')
  answer(told(2, 1))
  expect(events.at(-1)).toBe('light')
})

test('when the circle closes during a summon, the player can still decide about the pieces', () => {
  tap()
  answer(told(1, 1, { is_auto: 0 }))
  // Closing the scene ends 'showing' by itself, which is why the later onShown changes nothing.
  // Reopening it forgets the earlier question and asks about the piece.
  summons.onScene(false)
  expect(summons.step).toBe('deciding')
  summons.onShown()
  expect(events).toEqual(['light'])
  summons.onScene(true)
  expect(events).toEqual(['light', 'window'])
})

test('auto-summon sells pieces up to the first good one, asks until the player has decided about it, and goes on', () => {
  startAuto()
  expect([sent, summons.isAuto]).toEqual([[3], true])
  // With the filter at quality 4, the first piece is sold and the next two are kept. The last one
  // has the quality but lowers the power, so it is sold when its turn comes.
  const [poor, good, better, late] = [told(1, 1), told(2, 4), told(3, 5), told(4, 4, { battle_if_used: -1 })]
  answer(poor, good, better, late)
  expect(summons.piece!.id).toBe(2)
  isFree = false
  summons.onShown()
  // Selling doesn't need a free home screen; the window does.
  expect(sent).toEqual([3, [1]])
  answer(good, better, late)
  pass(1000)
  expect(events).toEqual(['light'])
  // While another screen is open, auto-summon doesn't show its notice either.
  expect(GFun.showMessageNotice).not.toHaveBeenCalled()
  isFree = true
  pass(400)
  expect(events).toEqual(['light', 'window'])
  // Closing the window without a decision only postpones the question.
  isOpen = false
  // Some checks are skipped after the window has closed, so one second is too short for a new
  // question, and three more are enough.
  pass(1000)
  expect(events).toHaveLength(2)
  pass(3000)
  expect(events).toEqual(['light', 'window', 'window'])
  // Deciding about piece 2 brings the window for 3 at once. Deciding about 3 leaves piece 4, which
  // is sold without a window, so `events` ends with one light and three windows.
  for (const [id, left] of [
    [2, [better, late]],
    [3, [late]],
  ] as const) {
    isOpen = false
    pool.decide(id)
    answer(...left)
  }
  expect(events).toHaveLength(4)
  // One notice for all pieces of a summon, as the hero's new power is shown at the same place.
  expect(GFun.showMessageNotice).toHaveBeenCalledTimes(1)
  expect(sent).toEqual([3, [1], [4]])
  answer()
  expect(sent.at(-1)).toBe(3)
})

test('after auto-summon has stopped, its rule still sells the remaining pieces, except those that make the hero stronger', () => {
  const weaker = { battle_if_used: -1 }
  startAuto()
  answer(told(1, 1, weaker), told(2, 1), told(3, 1, weaker))
  // The circle is still showing the pieces, so the sale waits for onShown.
  stopAuto()
  summons.onShown()
  expect(sent).toEqual([3, [1]])
  // The player decides about the stronger piece. The rest is sold without him.
  answer(told(2, 1), told(3, 1, weaker))
  expect([events.at(-1), summons.piece!.id]).toEqual(['window', 2])
  pool.decide(2)
  answer(told(3, 1, weaker))
  expect(sent).toEqual([3, [1], [3]])
  // The same happens after the next login, unless the device doesn't know the player's filters.
  for (const [setting, sales] of [
    ['{}', 0],
    ['{"equip_quality":4}', 1],
  ] as const) {
    pool.init()
    sent.length = 0
    vi.spyOn(GData, 'getLocalData').mockReturnValue(setting)
    answer(told(4, 1, weaker))
    expect([setting, sent.length]).toEqual([setting, sales])
  }
  // Gifts, replaced equipment and pieces summoned by hand are never sold automatically.
  sent.length = 0
  // is_auto is set after the flags, so it is 0 in all three cases, and the empty entry is a plain
  // summon by hand. Starting auto-summon afterwards must not sell the piece either.
  for (const flags of [{ is_summon: 0 }, { is_replace: 1 }, {}]) {
    pool.init()
    answer(told(5, 1, { ...weaker, ...flags, is_auto: 0 }))
    startAuto()
  }
  expect(sent).toEqual([])
})

test('the player decides about pieces that the server refuses to buy', async () => {
  answer(told(1, 1, { battle_if_used: -1 }))
  // The first refusal raises the failures to 1, and the sale is tried again. The second raises
  // them to 2, so the player is asked instead, and the remaining refusals find no sale waiting.
  for (let answers = 0; answers < 5; answers++) await refuse('ReqSummonGateSummonSell')
  expect([sent, events]).toEqual([[[1], [1]], ['window']])
})

test('a piece that was sold after a reconnection stays sold, and one whose sale was lost comes back', async () => {
  answer(told(1, 4, { is_auto: 0 }), told(2, 4, { is_auto: 0 }))
  MoFaZhenProxy.reqSummonGateSummonSell([1])
  // The line breaks between the two sales, so the first request is lost with it and the second
  // isn't. Piece 1 alone is recalled.
  onLineLost()
  MoFaZhenProxy.reqSummonGateSummonSell([2])
  GEvent.dispatch('EVENT_RECONNECT_FINISH')
  hearHeartbeat()
  await settled()
  expect(pool.newEquipData.map(({ id }) => id)).toEqual([1])
})

test('auto-summon begins with the question about a piece that is already waiting', () => {
  tap()
  answer(told(1, 1, { is_auto: 0 }))
  // The window with the settings of auto-summon is still open.
  isFree = false
  summons.onShown()
  expect(events).toEqual(['light'])
  // Starting forgets that the piece was already offered, and opens the window without checking
  // whether the home screen is free.
  startAuto()
  expect(events).toEqual(['light', 'window'])
  isFree = true
  pass(1000)
  expect(GFun.showMessageNotice).not.toHaveBeenCalled()
  isOpen = false
  pool.decide(1)
  answer()
  expect(sent.at(-1)).toBe(3)
})

test('the window of auto-summon waits while the player is tapping', () => {
  startAuto()
  answer(told(1, 4))
  rests = false
  summons.onShown()
  pass(1000)
  expect(events).toEqual(['light'])
  rests = true
  pass(400)
  expect(events).toEqual(['light', 'window'])
  // The window of a summon by hand waits, too, if the player has gone on to something else.
  pool.init()
  isOpen = isFree = rests = false
  tap()
  answer(told(2, 1, { is_auto: 0 }))
  // The player expects the window at this moment, but the home screen isn't free. The later checks
  // come from the loop and no longer count as expected, so they also need him to be at rest.
  summons.onShown()
  isFree = true
  pass(1000)
  expect(events.at(-1)).toBe('light')
  rests = true
  pass(400)
  expect(events.at(-1)).toBe('window')
})

test('auto-summon stops after a refusal, after a reconnect, without star sand, and with full arena tickets', async () => {
  const ends: [why: string, end: () => unknown][] = [
    ['refused', () => refuse('ReqSummonGateSummon')],
    [
      'line',
      () => {
        // The reconnection switches auto-summon off while its request is still open. The pieces
        // that arrive afterwards are left to the player, and no new summon follows.
        GEvent.dispatch('EVENT_RECONNECT_FINISH')
        answer(told(1, 4))
        summons.onShown()
        pool.decide(1)
        answer()
      },
    ],
    [
      'sand',
      () => {
        // The first request has already passed the check, so the shortage shows when auto-summon
        // wants the next three, after piece 1 has been sold.
        vi.spyOn(GData.myBagInfoPool, 'checkItemEnough').mockReturnValue(false)
        answer(told(1, 1))
        summons.onShown()
        answer()
      },
    ],
  ]
  for (const [why, end] of ends) {
    startAuto()
    await end()
    expect([why, summons.isAuto, summons.step]).toEqual([why, false, 'resting'])
    if (why === 'line') expect(GFun.showMessageNotice).toHaveBeenLastCalledWith(notices.autoSummonPaused)
  }
  // The mocked showGetWay records the missing cost: three pieces at 2 each make 6. It is used
  // instead of a notice because the home screen is free.
  expect(sent.at(-1)).toEqual({ itemclazz: 1, itemid: 4, count: 6 })

  vi.spyOn(GData.myBagInfoPool, 'checkItemEnough').mockReturnValue(true)
  vi.spyOn(GData, 'getLocalData').mockReturnValue(JSON.stringify({ isstop: true }))
  // With 9 of 10 tickets auto-summon starts; with 10 the check fails before a request goes out,
  // and it ends at once. The pool is reset in between because the first round leaves a request
  // open.
  for (const held of [9, 10]) {
    pool.init()
    Object.assign(GData, {
      myJJCDataPool: { getChallengeTicketNum: () => held, getChallengeTicketMaxNum: () => 10 },
    })
    startAuto()
    expect([held, summons.isAuto]).toEqual([held, held < 10])
  }
})
