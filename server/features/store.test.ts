/*
 * Runs the shop, ad, card and VIP requests against a real test server over client connections. One
 * server serves the whole module, and nearly every test logs in with an account of its own, so
 * purchase counts and limits of one test don't reach the next. Most checks compare the client's
 * last received message or item count before and after a request. Refusals arrive as rejected
 * promises, with the notice code in the error text.
 */
import { afterAll, expect, it } from 'vitest'
import { dayEnd } from '../clock'
import { tables } from '../tables'
import { lifeIn, startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [starSand, diamond, voucher] = [4, 2, 999]
const buy = (ann: TestClient, id: number, num = 1) => ann.ask('ReqStoreBuy', { id, num }, 'RespStoreBuy')
const pay = (ann: TestClient, id: number, more: object = {}) =>
  ann.ask('ReqStorePay', { id, ...more }, 'RespStoreBuy')
/**
 * Looks in the latest `RespStore` alone, which may list just the goods that changed. So undefined
 * means "not in that message", while 0 means that a reset was announced.
 */
const bought = (ann: TestClient, id: number) =>
  ann.latest('RespStore').reload.find(entry => entry.id === id)?.num
/**
 * Sets the clock five seconds past the end of the current day, then waits for the reset message,
 * so that the checks after it see the new day.
 */
async function nextDay(ann: TestClient) {
  await ann.command(`timemock ${dayEnd({ now: Math.floor(Date.now() / 1000) }) + 5}`)
  await ann.next('RespDailyReset')
}

it('goods sold for items have a daily limit, and messages come in order: counts, price, goods, gain', async () => {
  const ann = await TestClient.login(server.url, 'items')
  await ann.command('item 1 2 1000')
  // `from` marks where the log stands now, so that the slice below holds just the messages caused
  // by this purchase.
  const [diamonds, sand, from] = [ann.count(diamond), ann.count(starSand), ann.received.length]
  await buy(ann, 201, 5)
  // The first `RespCoin` is the price and the second the goods. The client redraws its shops when
  // the costs arrive, so the counts have to come before both.
  expect(ann.received.slice(from).map(({ name }) => name)).toEqual([
    ...['RespStore', 'RespCoin', 'RespCoin', 'RespItemGain', 'RespStoreBuy'],
  ])
  expect(ann.count(starSand)).toBe(sand + 250)
  expect(ann.count(diamond)).toBe(diamonds - 5 * 35)
  // Five are counted already, so one more makes 6 and exceeds the daily limit.
  await expect(buy(ann, 201)).rejects.toThrow('refused with 249')
  // Without the lower bound, a negative number would also make the price negative.
  for (const num of [0, -1]) await expect(buy(ann, 210, num)).rejects.toThrow()
  await expect(buy(ann, 101), 'for money').rejects.toThrow()
  await nextDay(ann)
  // The reset sends a 0 for goods that had a count. The purchase after it shows that the limit is
  // open again.
  expect(bought(ann, 201)).toBe(0)
  await buy(ann, 201)
})

it('the first purchase of diamonds is cheaper and doubled, and vouchers do not count as paid money', async () => {
  const ann = await TestClient.login(server.url, 'money')
  const diamonds = ann.count(diamond)
  await pay(ann, 105)
  expect(ann.latest('RespPaidRmb').rmb).toBe(89)
  await pay(ann, 105)
  expect(ann.latest('RespPaidRmb').rmb).toBe(89 + 128)
  // Doubling is decided before the new purchase is counted: the first one sees a count of 0 and
  // gives 2 * 1500, the second sees 1 and gives 1500.
  expect(ann.count(diamond)).toBe(diamonds + 2 * 1500 + 1500)

  await ann.command(`item 1 ${voucher} 3`)
  await expect(pay(ann, 101, { use_item: 1 }), 'takes none').rejects.toThrow()
  await expect(pay(ann, 404, { use_item: 7 }), 'more than the price').rejects.toThrow()
  // Four is within the price, so the request fails only when the vouchers are taken. By then the
  // payment has been counted, and the refusal has to undo it.
  await expect(pay(ann, 404, { use_item: 4 }), 'more than he has').rejects.toThrow('refused with 161')
  await pay(ann, 404, { use_item: 3 })
  // Goods 404 cost 6 yuan, so 3 vouchers leave 3 to pay. Had the refused attempt with 4 vouchers
  // left its trace, the total would be 2 higher.
  expect([ann.count(voucher), ann.latest('RespPaidRmb').rmb]).toEqual([0, 89 + 128 + 3])
  await expect(pay(ann, 404)).rejects.toThrow('refused with 249')
})

it('a voucher replaces a dollar where prices are in dollars, and payments are counted in yuan', async () => {
  const ann = new TestClient(server.url, 'dollars')
  // The platform decides the currency, so it is set before the client connects and logs in.
  ann.platform = 'google'
  await ann.connect()
  await ann.logIn()
  await ann.command(`item 1 ${voucher} 7`)
  // Vouchers may go up to the price rounded up: 4.99 allows 5 but not 6.
  await expect(pay(ann, 1201, { use_item: 6 }), 'for 4.99').rejects.toThrow()
  await pay(ann, 1201, { use_item: 5 })
  // Five vouchers cover more than 4.99, and the rest is cut off at 0, so no yuan are counted.
  expect([ann.count(voucher), ann.latest('RespPaidRmb').rmb]).toEqual([2, 0])
  await pay(ann, 1201, { use_item: 2 })
  // The yuan price is reduced by the share that the vouchers cover. A price of 30 yuan gives 30 *
  // 2.99 / 4.99 = 17.98, rounded to 18.
  expect([ann.count(voucher), ann.latest('RespPaidRmb').rmb]).toEqual([0, 18])
})

it('a feature is told when its goods are paid, and goods that no feature sells are refused', async () => {
  const ann = await TestClient.login(server.url, 'gifts')
  await pay(ann, 2401)
  expect(ann.latest('RespChallenge').data[0]!.gift_bought).toBe(1)
  await expect(pay(ann, 2401)).rejects.toThrow('refused with 220')
  // A request without goods asks for the reward of the ad itself. Code 7 is what a refusal without
  // a notice of its own carries.
  await expect(ann.ask('ReqStorePay', { ad: 2 }, 'RespAd')).rejects.toThrow('refused with 7')
})

it('the reward of an ad has a daily limit, whether the player watches it or pays diamonds', async () => {
  const ann = await TestClient.login(server.url, 'ads')
  await ann.command('item 1 2 100')
  // The reward of this ad redraws the high row of servitor candidates, hence the type of the
  // answer.
  const watch = (more: object = {}) => ann.ask('ReqStorePay', { ad: 7, ...more }, 'RespServitorRecruitInfo')
  expect(ann.latest('RespAd').ads.length).toBeGreaterThan(5)
  const diamonds = ann.count(diamond)
  await watch({ ad_skip_by_item: 1 })
  expect(ann.count(diamond)).toBe(diamonds - 10)
  // With the one paid in diamonds, these four make five, which is the limit of the day.
  for (let left = 4; left; left--) await watch()
  await expect(watch()).rejects.toThrow('refused with 208')
  const hurry = () => ann.ask('ReqStorePay', { ad: 3 }, 'RespSummonGate')
  await expect(hurry(), 'nothing to shorten').rejects.toThrow('refused with 7')
  await ann.command('unlock')
  await ann.command('item 1 1 100000')
  // Upgrades until one starts a wait, which the next ad can then shorten. `!steps` forces a first
  // request before the answer is read.
  for (let steps = 0; !steps || !ann.latest('RespSummonGate').next_exp_time; steps++)
    await ann.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')
  await hurry()

  for (let left = 3; left; left--) await pay(ann, 402, { ad: 12 })
  await expect(pay(ann, 402, { ad: 12 })).rejects.toThrow()
  // The ad is compared with the goods before any limit is checked, so the code is 7 although the
  // goods are sold out.
  await expect(pay(ann, 402, { ad: 7 }), 'another ad').rejects.toThrow('refused with 7')
  await nextDay(ann)
  // The daily number starts again, but the total stays, and it includes the view that was paid
  // with diamonds.
  expect(ann.latest('RespAd').ads.find(({ id }) => id === 7)).toMatchObject({ ad_num: 0, watched_num: 5 })
})

it('each purchase extends a card, whose daily gift can be claimed once', async () => {
  const ann = await TestClient.login(server.url, 'cards')
  await pay(ann, 1201)
  const [first] = ann.latest('RespActMonthCard').data
  await pay(ann, 1201)
  expect(ann.latest('RespActMonthCard').data[0]!.deadline).toBe(first!.deadline + 30 * 24 * 3600)
  // The second purchase prolongs the same card, so it still counts as one.
  expect(ann.latest('RespBossInfo').month_card_num).toBe(1)
  const [experience, before] = [3, ann.count(3)]
  await ann.command(`item 1 ${experience} 10`)
  expect(ann.count(experience) - before, 'a tenth more').toBe(11)
  const claim = () => ann.ask('ReqActMonthCard', { card_id: 1 }, 'RespItemGain')
  await claim()
  await expect(claim()).rejects.toThrow()
  // The two purchases end 30 days after the first deadline, so 31 days is one day too late.
  await ann.command(`timemock ${first!.deadline + 31 * 24 * 3600}`)
  await expect(claim()).rejects.toThrow()
  // A new connection starts with an empty log, so older card messages can't be mistaken for one
  // sent at this login.
  const back = await TestClient.login(server.url, 'cards')
  expect(back.received.some(({ name }) => name === 'RespActMonthCard')).toBe(false)
})

it('the VIP level rises after paid steps and a wait, and makes the hero stronger', async () => {
  const ann = await TestClient.login(server.url, 'vip')
  const step = () => ann.ask('ReqBuyVip', {}, 'RespVipData')
  await expect(step()).rejects.toThrow()
  await ann.command('unlock')
  await ann.command('item 1 2 1000')
  await ann.command('item 1 16 10')
  const life = () => ann.latest('RespRoleAttr').attr.find(({ idx }) => idx === 1)!.val
  const before = life()
  // Six steps fill the bar, and the seventh starts the wait. No further step is accepted while it
  // runs.
  for (let paid = 1; paid <= 6; paid++) expect((await step()).exp).toBe(paid)
  expect((await step()).next_time).toBeGreaterThan(0)
  await expect(step()).rejects.toThrow()
  expect(await ann.ask('ReqSpeedVip', { item: 16, num: 3 }, 'RespVipData')).toEqual({ exp: 0, next_time: 0 })
  // Three were offered, but two were enough to end the wait: 10 - 2 = 8.
  expect(ann.count(16), 'no more than the wait needs').toBe(8)
  await ann.command('level 1')
  expect([ann.latest('RespRole').vip, life()]).toEqual([
    1,
    before + lifeIn(tables.sVipDataPool.getLine(1)!.attr),
  ])

  await ann.command('vip 2')
  await nextDay(ann)
  // Arrays have to match in length, so this also proves that there is exactly one mail.
  expect(ann.latest('RespMails').mails).toMatchObject([{ attachment: [{ id: starSand, num: 20 }] }])
})
