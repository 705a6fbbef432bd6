/*
 * Checks which requests a tap on goods sends, and which it holds back. The real pools of the store
 * and the ads run against a small set of table rows, while GNet.sendMsg is replaced by a spy that
 * records the messages. Server answers are played in through hearAnswer or the pools' own
 * handlers. The pools, the spies and the queue of pending requests are shared by all tests, so
 * each test begins with start, and buying clears what is still pending.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { ComfirmType, GFun } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { GModule } from '../../core/GModule'
import { GView } from '../../core/GView'
import { hearAnswer } from '../../net/answers'
import { GNet } from '../../net/GNet'
import { notices } from '../../tables'
import { ads } from '../ads/feature'
import { store } from './feature'

// The ads pool is needed too, because goods that cost an ad depend on its records.
GData.addPools({ ...ads.pools!, ...store.pools! })
const pool = store.pools!.myStoreDataPool!
const openPanel = vi.spyOn(GModule, 'openPanel').mockReturnValue()
const showNotice = vi.spyOn(GFun, 'showMessageNotice').mockReturnValue(undefined)
const voucher = 999

/** The requests that `reqStoreBuy` sends while no other is pending. */
function buying(...order: Parameters<typeof pool.reqStoreBuy>) {
  GEvent.dispatch('EVENT_LOGIN_OUT')
  return tapping(...order)
}

/**
 * Unlike buying, this leaves pending requests alone, so it shows whether an earlier purchase holds
 * back the new one.
 */
const tapping = (...order: Parameters<typeof pool.reqStoreBuy>) =>
  after(() => void pool.reqStoreBuy(...order))

/**
 * Runs the action and returns what it sent meanwhile, as pairs of name and fields. The appid and
 * all falsy fields are dropped: a payment for goods 4 with ad, ad_skip_by_item and use_item at 0
 * is seen as { id: 4 }.
 */
function after(act: () => void) {
  const sent = vi.spyOn(GNet, 'sendMsg').mockClear().mockReturnValue(true)
  act()
  return sent.mock.calls.map(([name, message]) => {
    const { appid: _, ...fields } = message as Record<string, number | string>
    return [name, Object.fromEntries(Object.entries(fields).filter(([, value]) => value))]
  })
}

function start() {
  // The rows cover the ways to pay: 1 has a price in items and one in money, 2 has none, 3 takes
  // money only, 4 money or vouchers, 5 an ad, and 105 has a discount. Ad 7 has no free views, ad
  // 12 has two a day.
  const user = startPlayer({
    RoleUpgrade: {},
    Config: { 160: { parameter: `1#${voucher}#1` } },
    AD: { 7: { daily_free: 0, daily_limit: 5 }, 12: { daily_free: 2, daily_limit: 5 } },
    Platform: { abroad: { money_type: 2 } },
    Shop: {
      1: { price: '1#2#10', price_rmb: 6 },
      2: {},
      3: { price_rmb: 6 },
      4: { price_rmb: 6, price_us: 0.99, voucher: 1 },
      5: { id: 5, ad_id: 12 },
      105: { id: 105, price_rmb: 10, shop_type: 4 },
    },
  })
  openPanel.mockClear()
  showNotice.mockClear()
  // Sets the number of vouchers through the handler for the server's coin message.
  const own = (num: number) => user.onRespCoin({ coins: [{ id: voucher, num }] })
  return { own }
}

afterEach(() => {
  // The platform is global, and 'abroad' would change the prices in the tests that follow.
  GLanguage.platform.operation_plat = ''
})

it('goods for items, for money and for nothing are bought by different requests', () => {
  const { own } = start()
  expect(buying(1, 3), 'items before money').toEqual([['ReqStoreBuy', { id: 1, num: 3 }]])
  expect(buying(2), 'for nothing').toEqual([['ReqStoreBuy', { id: 2, num: 1 }]])
  expect(buying(4), 'no vouchers').toEqual([['ReqStorePay', { id: 4 }]])
  own(3)
  // The three vouchers play no part here, as row 3 has no voucher field.
  expect(buying(3), 'takes no vouchers').toEqual([['ReqStorePay', { id: 3 }]])
  // Goods id 0 claims the reward of ad 7 itself. The id is missing from the result because zeros
  // are dropped, and the last argument, true, arrives as 1.
  expect(buying(0, 1, 7, true)).toEqual([['ReqStorePay', { ad: 7, ad_skip_by_item: 1 }]])
})

it('vouchers are offered, spent without a question only if the player has agreed, and never split', () => {
  const { own } = start()
  own(3)
  // Without the player's consent nothing is sent; a panel asks first.
  expect(buying(4)).toEqual([])
  expect(openPanel).toHaveBeenCalledWith('Common', 'DJJCostPanel', { param: 4 })
  GData.mySettingInfoPool.confirmList[ComfirmType.DJJ] = true
  expect(buying(4)).toEqual([['ReqStorePay', { id: 4, use_item: 3 }]])
  GLanguage.platform.operation_plat = 'abroad'
  // With money_type 2 the price comes from price_us, so the goods that cost three vouchers a
  // moment ago now cost one.
  expect(buying(4), 'one for 0.99').toEqual([['ReqStorePay', { id: 4, use_item: 1 }]])
})

it('a purchase waits for the answer to the last one, and is not paid twice', () => {
  start()
  buying(3)
  // Goods 3 is still unanswered, so its repetition is dropped and the rest queue up: goods 4 once,
  // despite two taps, then the claim for ad 7.
  expect([tapping(3), tapping(4), tapping(4), tapping(0, 1, 7, true)], 'on a slow line').toEqual([
    [],
    [],
    [],
    [],
  ])
  expect(tapping(1, 3), 'it asks for items, not for money').toHaveLength(1)
  // This answer ends only the request for goods 1. The payment for goods 3 is still open, so the
  // queue doesn't move.
  expect(after(() => hearAnswer('RespStoreBuy', { id: 1, num: 3 }))).toEqual([])
  expect(after(() => hearAnswer('RespStoreBuy', { id: 3, num: 1 }))).toEqual([['ReqStorePay', { id: 4 }]])
  // Goods 4 is now on its way, so a tap on it is dropped, while goods 3 may be bought again and
  // queues behind the claim for ad 7.
  expect([tapping(4), tapping(3)]).toEqual([[], []])
  // An error also ends the pending payment, and the claim for ad 7 goes out. Its answer in turn
  // releases goods 3.
  expect(after(() => hearAnswer('RespErr', { route: 'ReqStorePay' }))).toHaveLength(1)
  expect(after(() => hearAnswer('RespAd', { ads: [{ id: 7 }] }))).toEqual([['ReqStorePay', { id: 3 }]])
})

it("goods that are being paid with vouchers can't be paid with money as well, nor the other way round", () => {
  const { own } = start()
  own(3)
  GEvent.dispatch('EVENT_LOGIN_OUT')
  const pay = [() => pool.payWithVouchers(4), () => pool.payWithMoney(4)]
  // Runs both orders: whichever means of payment comes first is sent, and the other sends nothing.
  for (const [first, second] of [pay, pay.toReversed()]) {
    expect([after(first!), after(second!)]).toEqual([[['ReqStorePay', expect.anything()]], []])
    expect(tapping(4), 'when it is opened anew').toEqual([])
    expect(openPanel).not.toHaveBeenCalled()
    expect(showNotice).toHaveBeenLastCalledWith(notices.stillOnItsWay)
    // Ends the pending payment, so that the second round starts with an empty queue.
    hearAnswer('RespStoreBuy', { id: 4, num: 1 })
  }
})

it('an accidental tap buys nothing and starts no ad cooldown; after a purchase, further taps must pause first', () => {
  start()
  const endTurn = vi.spyOn(GView, 'endTurn')
  const answers = [vi.spyOn(GView, 'isMeant', 'get'), vi.spyOn(GView, 'isRead', 'get')]
  for (const answer of answers) answer.mockReturnValue(false)
  expect([buying(3), buying(1), buying(0, 1, 7)]).toEqual([[], [], []])
  for (const answer of answers) answer.mockRestore()
  // Ad 7 has no free views, so a cooldown begun by the refused tap above would block this one. The
  // ad doesn't end the turn, but the purchase below does.
  expect([buying(0, 1, 7), endTurn.mock.calls.length]).toEqual([[expect.anything()], 0])
  expect([buying(3), endTurn.mock.calls.length]).toEqual([[expect.anything()], 1])
  expect(showNotice).not.toHaveBeenCalled()
})

it('money and vouchers are only spent by a tap that comes once the player knows the price', () => {
  const { own } = start()
  own(3)
  const isMeant = vi.spyOn(GView, 'isMeant', 'get')
  // Stands for a price that has only just come into view: from this call on, the tap no longer
  // counts as meant.
  const ignoreHasty = vi
    .spyOn(GView, 'ignoreHastyTap')
    .mockImplementation(() => void isMeant.mockReturnValue(false))
  const pay = [() => pool.payWithVouchers(4), () => pool.payWithMoney(4), () => pool.reqStoreBuy(3)]
  const tap = (buy: () => unknown) => {
    GEvent.dispatch('EVENT_LOGIN_OUT')
    // The mock above leaves isMeant false after each payment, so every tap has to start from true
    // again.
    isMeant.mockReturnValue(true)
    return after(buy).length
  }
  // The two payments for goods 4 and the one for goods 3 are stopped; goods 1 costs items and goes
  // through.
  expect([...pay, () => pool.reqStoreBuy(1)].map(tap), 'items are paid').toEqual([0, 0, 0, 1])
  ignoreHasty.mockImplementation(() => {})
  expect(tap(() => pool.reqStoreBuy(3))).toBe(1)
  for (const spy of [isMeant, ignoreHasty]) spy.mockRestore()
})

it('free ads come first, then one every five seconds, or without a cooldown for owners of a card', () => {
  start()
  expect(buying(5)).toEqual([['ReqStorePay', { id: 5, ad: 12 }]])
  // Both free views of ad 12 are used up by this record, so from here on the cooldown applies.
  const record = { id: 12, free_num: 2, ad_num: 2, cooldown: 0, watched_num: 0 }
  GData.myAdsDataPool.onRespAd({ ads: [record] })
  expect(buying(0, 1, 7)).toEqual([['ReqStorePay', { ad: 7 }]])
  // The cooldown is shared: watching ad 7 blocks goods 5, which needs ad 12.
  expect(buying(5)).toEqual([])
  expect(showNotice).toHaveBeenCalledWith(252)
  // Each call counts as one second, so no real time has to pass.
  for (let seconds = 5; seconds; seconds--) pool.updateAdTimer()
  expect(buying(5)).toEqual([['ReqStorePay', { id: 5, ad: 12 }]])
  // The ad just watched would start another cooldown, but the card lifts it and the next request
  // goes out at once.
  GData.myAdsDataPool.onRespActMonthCard({ data: [{ card_id: 2, deadline: -1, today_dealed: 0 }] })
  expect(buying(5)).toEqual([['ReqStorePay', { id: 5, ad: 12 }]])
})

it('the goods with id 105 are cheaper on the first purchase', () => {
  start()
  expect(pool.getPriceByShopID(105)).toBe(7)
  // One recorded purchase is enough to end the discount, and the price goes from 7 back to 10.
  pool.onRespStore({ reload: [{ id: 105, num: 1 }] })
  expect(pool.getPriceByShopID(105)).toBe(10)
})
