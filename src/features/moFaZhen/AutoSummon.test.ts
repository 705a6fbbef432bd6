/*
 * Tests which pieces auto-summon keeps and how its loop goes on or stops. `isWorthKeeping` is
 * called directly, while the loop is driven by dispatched events, which `AutoSummon` subscribes to
 * in its constructor. Spies stand in for the requests and record them in `sent`; a listener
 * records the dialog in `opened`. Both lists are emptied before each test.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { AutoSummon, isWorthKeeping } from './AutoSummon'
import type { AutoSummonSetting } from './autoSummonSetting'
import { MoFaZhenProxy } from './MoFaZhenProxy'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'

// The cost reads as class 1, item 4, count 2 for one summon. Row 6 of `Auto` sets the quality that
// `iskeep` protects, also 6.
startPlayer({
  Equip: { 101: { buwei: 1 }, 201: { buwei: 2 } },
  Auto: { 6: { param1: '6' } },
  ServitorMagicCircle: { 1: { call_cost: '1#4#2' } },
})
const pool = new MyMoFaZhenDataPool()
const team = { getEquipCount: () => 1 }
Object.assign(GData, {
  myMoFaZhenDataPool: pool,
  myShiMoDataPool: team,
  myLimitGiftDataPool: { sendTimelyGiftReq() {} },
})

const piece = (id: number, quality: number, ...attributes: number[]) =>
  ({ id, equipId: 101, quality, random_attr: attributes.map(id => ({ id, value: 1 })) }) as MyEquipData
// Only slot 1 is filled. Equipment 101 belongs there and has to pass the filters, while 201 goes
// to the empty slot 2 and is kept at any quality.
vi.spyOn(GData.myUserInfoPool, 'getEquip').mockImplementation(slot => (slot === 1 ? piece(9, 1) : undefined))

test('keeps what the filters name, what is rarest, and what fills an empty slot', () => {
  // Attributes within one condition must all be present, but either condition is enough: 6 and 13
  // fail the pair 6 and 12, yet pass once the second condition asks for 13 alone. With `iskeep`,
  // quality 6 outweighs a failed filter and quality 5 does not.
  const cases: [setting: Partial<AutoSummonSetting>, piece: MyEquipData, isKept: boolean][] = [
    [{ equip_quality: 4 }, piece(1, 3), false],
    [{ equip_quality: 4 }, piece(1, 4), true],
    [{ equip_quality: 4 }, { ...piece(1, 1), equipId: 201 }, true],
    [{ equip_attr1_1: 6 }, piece(1, 3, 6), true],
    [{ equip_attr1_1: 6, equip_attr1_2: 12 }, piece(1, 5, 6, 13), false],
    [{ equip_attr1_1: 6, equip_attr1_2: 12 }, piece(1, 5, 6, 12), true],
    [{ equip_attr1_1: 6, equip_attr1_2: 12, equip_attr2_2: 13 }, piece(1, 5, 6, 13), true],
    [{ equip_attr1_1: 6 }, piece(1, 7, 8), false],
    [{ equip_attr1_1: 6, iskeep: true }, piece(1, 6, 8), true],
    [{ equip_quality: 9, iskeep: true }, piece(1, 5), false],
  ]
  // The setting and the piece are part of the comparison so that a failure shows which case it
  // was.
  for (const [setting, piece, isKept] of cases)
    expect([setting, piece, isWorthKeeping(piece, setting)]).toEqual([setting, piece, isKept])
})

const auto = new AutoSummon()
// The listeners are registered on the shared `GEvent` and would outlive this instance otherwise.
afterAll(() => auto.dispose())
const sent: unknown[] = []
const opened: string[] = []
beforeEach(() => {
  sent.length = opened.length = 0
  pool.init()
  // The default for the tests: keep quality 4 and above, and summon three at a time.
  vi.spyOn(GData, 'getLocalData').mockReturnValue(JSON.stringify({ equip_quality: 4, summonnum: 3 }))
  vi.spyOn(MoFaZhenProxy, 'reqSummonGateSummonSell').mockImplementation(ids => void sent.push(ids))
  vi.spyOn(MoFaZhenProxy, 'reqSummonGateSummon').mockImplementation((...asked) => void sent.push(asked))
  vi.spyOn(GFun, 'showMessageNotice').mockReturnValue(undefined)
  vi.spyOn(GFun, 'showGetWay').mockImplementation(item => void sent.push(item))
})
GEvent.on('EVENT_GET_EQUIP', opened, () => opened.push('dialog'))

test('sells up to the first good piece, and asks when that one is the next', () => {
  const sell = (...pieces: MyEquipData[]) => {
    pool.newEquipData = pieces
    GEvent.dispatch('EVENT_MOFAZHEN_SELLTIME')
  }
  // The first good piece is at index 2, so 1 and 2 are sold. Piece 4 stays too, although it is
  // poor, because selling stops at the good one.
  sell(piece(1, 1), piece(2, 2), piece(3, 4), piece(4, 1))
  expect([sent, opened]).toEqual([[[1, 2]], []])
  sell(piece(3, 4), piece(4, 1))
  expect([sent, opened]).toEqual([[[1, 2]], ['dialog']])
  // With nothing worth keeping, the whole list is sold.
  sell(piece(4, 1))
  expect(sent).toEqual([[1, 2], [4]])
})

test('goes on while the player can pay, and ends with a refusal', () => {
  const held = vi.spyOn(GData.myBagInfoPool, 'checkItemEnough').mockReturnValue(true)
  GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME')
  expect([sent, pool.isAuto]).toEqual([[[3, 1]], true])
  // The route begins with the prefix that `AutoSummon` looks for, and the loop is running, so the
  // refusal ends it.
  GEvent.dispatch('EVENT_REFUSED', { route: 'ReqSummonGateSummon', code: 7, info: '' })
  expect(pool.isAuto).toBe(false)
  held.mockReturnValue(false)
  // Set by hand so that the final `false` can only come from the failed payment.
  pool.isAuto = true
  GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME')
  // Three summons at 2 each make 6. The entry at index 0 is the earlier request.
  expect(sent[1]).toEqual({ itemclazz: 1, itemid: 4, count: 6 })
  expect(pool.isAuto).toBe(false)
})

test('ends when the tickets of the arena are full, if the player wants that', () => {
  vi.spyOn(GData.myBagInfoPool, 'checkItemEnough').mockReturnValue(true)
  vi.spyOn(GData, 'getLocalData').mockReturnValue(JSON.stringify({ isstop: true }))
  // The order matters: 9 of 10 tickets leaves the loop running, so the turn with 10 shows that it
  // is switched off.
  for (const held of [9, 10]) {
    Object.assign(GData, {
      myJJCDataPool: { getChallengeTicketNum: () => held, getChallengeTicketMaxNum: () => 10 },
    })
    GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME')
    expect([held, pool.isAuto]).toEqual([held, held < 10])
  }
})
