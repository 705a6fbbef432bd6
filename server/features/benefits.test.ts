/*
 * Checks packs, payment rewards, timed offers, ad gifts and the sign-in from the client's side: a
 * client logs in, buys or claims, then looks at what the server has sent. The tests share one
 * server, so each uses an account of its own to keep purchases apart. Days pass through
 * `sleepUntil`, which moves a player's clock and waits for the reset. The server reads the same
 * `tables` as the tests, which lets one of them change a table for a while.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { dayEnd } from '../clock'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [diamond, starSand] = [2, 4]
const day = 86400
const midnight = dayEnd({ now: Math.floor(Date.now() / 1000) })

/** Moves the player's clock to this many days after today. */
async function sleepUntil(ann: TestClient, days: number) {
  // `midnight` ends today, so 1 gives five seconds after it, the start of tomorrow, and 7 gives
  // the start of the eighth day.
  await ann.command(`timemock ${midnight + (days - 1) * day + 5}`)
  await ann.next('RespDailyReset')
}
async function enter(account: string) {
  const ann = await TestClient.login(server.url, account)
  await ann.command('unlock')
  return ann
}
const pay = (ann: TestClient, id: number, ad = 0) => ann.ask('ReqStorePay', { id, ad }, 'RespStoreBuy')
const claim = (ann: TestClient, id: number) => ann.ask('ReqQuestGetReward', { id }, 'RespItemGain')
const questOf = (ann: TestClient, id: number) =>
  ann.received
    .flatMap(({ name, message }) =>
      name === 'RespQuest' ? (message as { quests: { id: number }[] }).quests : [],
    )
    .findLast(quest => quest.id === id)
const letters = (ann: TestClient, template: number) =>
  ann.received
    .flatMap(({ name, message }) =>
      name === 'RespMails' ? (message as { mails: { mail_tid: number }[] }).mails : [],
    )
    .filter(mail => mail.mail_tid === template)

it('daily packs can be bought again after midnight, one of them for ads', async () => {
  const ann = await TestClient.login(server.url, 'daily')
  await expect(pay(ann, 1302), 'still locked').rejects.toThrow('refused with 5')
  await ann.command('unlock')
  await pay(ann, 1302)
  await expect(pay(ann, 1302)).rejects.toThrow('refused with 220')
  for (let left = 3; left; left--) await pay(ann, 1301, 3601)
  expect(ann.latest('RespAd').ads).toMatchObject([{ id: 3601, free_num: 1, ad_num: 3, watched_num: 2 }])
  await expect(pay(ann, 1301, 3601)).rejects.toThrow('refused with 208')
  await sleepUntil(ann, 1)
  await pay(ann, 1301, 3601)
  await pay(ann, 1302)
})

it('payments earn rewards on the same day, and unclaimed ones arrive by mail', async () => {
  const ann = await enter('payer')
  await pay(ann, 102)
  // A single payment shows as 6 on the first quest and as 30 on the others. 4001 can be claimed at
  // 6, while 4003 is still refused at 30. 4002 is left unclaimed, and its reward is what the
  // letter brings.
  expect([4001, 4002, 4003].map(id => questOf(ann, id))).toMatchObject([
    { count: 6 },
    { count: 30 },
    { count: 30 },
  ])
  await claim(ann, 4001)
  await expect(claim(ann, 4003)).rejects.toThrow()
  await sleepUntil(ann, 1)
  // Quests for today's payments have the day as their round, so even a claimed one starts from
  // zero again.
  expect(questOf(ann, 4001)).toMatchObject({ count: 0, rewarded: 0 })
  expect(letters(ann, 3101)).toMatchObject([{ attachment: [{ id: starSand, num: 200 }, {}] }])
})

it('days with a payment count for two weeks, then the next group of rewards begins', async () => {
  const ann = await enter('days')
  const free = () => ann.ask('ReqPayRewardAccDaily', {}, 'RespItemGain')
  await pay(ann, 101)
  await free()
  await expect(free()).rejects.toThrow('No free gift')
  expect(ann.latest('RespPayRewardAcc')).toEqual({ group: 1, daily_reward: 1 })
  await claim(ann, 17001)
  await sleepUntil(ann, 1)
  await pay(ann, 101)
  expect(questOf(ann, 17002)).toMatchObject({ count: 2 })
  await free()
  // `benefits.newDay` finds that 14 days, one whole cycle, have passed since the start, so the
  // group becomes ((1 - 1 + 1) % 2) + 1 = 2. On day 28 the next cycle gives ((2 - 1 + 1) % 2) + 1
  // = 1, as there are two groups.
  await sleepUntil(ann, 14)
  expect(ann.latest('RespPayRewardAcc')).toEqual({ group: 2, daily_reward: 0 })
  expect(questOf(ann, 17101)).toMatchObject({ count: 0 })
  await sleepUntil(ann, 28)
  expect(ann.latest('RespPayRewardAcc').group).toBe(1)
  expect(questOf(ann, 17001), 'begins anew').toMatchObject({ count: 0, rewarded: 0 })
})

it('packs for new players are sold in order', async () => {
  const ann = await TestClient.login(server.url, 'new')
  expect(ann.latest('RespNewbieGift').bought_id).toEqual([])
  await expect(pay(ann, 1401)).rejects.toThrow('refused with 5')
  await ann.command('unlock')
  await expect(pay(ann, 1402)).rejects.toThrow('not the next one')
  // Leaves out the messages from the login. They include a `RespNewbieGift` too, which would make
  // the comparison of places below pass in any case.
  const from = ann.received.length
  await pay(ann, 1401)
  expect(ann.latest('RespNewbieGift').bought_id).toEqual([1401])
  const order = ann.received.slice(from).map(({ name }) => name)
  expect(order.indexOf('RespNewbieGift')).toBeLessThan(order.indexOf('RespItemGain'))
  await expect(pay(ann, 1401)).rejects.toThrow()
  await pay(ann, 1402)

  // A new version adds a pack between the first two.
  const pool = tables.sActPlayerBenefitsDataPool
  const rows = pool.getData()
  // The player has 1401 and 1402. With 1403 between them, the next pack for him is the one that
  // fills the gap, not 1404, which follows his last purchase.
  pool.init(
    Object.fromEntries(
      [1401, 1403, 1402, 1404].map((shop_id, index) => [index + 1, { id: index + 1, shop_id }]),
    ),
  )
  try {
    await expect(pay(ann, 1402), 'bought').rejects.toThrow()
    await pay(ann, 1403)
    // In the order of the table, not in that of the purchases, which would end with 1403.
    expect(ann.latest('RespNewbieGift').bought_id).toEqual([1401, 1403, 1402])
  } finally {
    // The tables are shared by the whole process, so later tests would otherwise see the changed
    // order, even after a failure here.
    pool.init(rows)
  }
})

it('a player who runs short is offered a pack for an hour, once a day', async () => {
  const ann = await TestClient.login(server.url, 'short')
  /** Returns the answers to the event. The command after it makes sure that all have arrived, if there are any. */
  const runShort = async (id = 19) => {
    const from = ann.received.length
    ann.send('ReqActLimitedTimeGiftEvent', { id })
    await ann.command('level 12')
    const news = ann.received.slice(from).filter(({ name }) => /LimitedTimeGift|RespErr/.test(name))
    return news.map(({ message }) => message)
  }
  // The event goes out before `level 12` takes effect, so the first call finds the feature locked,
  // and the later ones find it open.
  expect(await runShort(), 'still locked').toEqual([])
  expect(await runShort(999)).toEqual([])
  await expect(pay(ann, 1619)).rejects.toThrow('refused with 178')
  const [offer] = (await runShort()) as { gifts: { gift_id: number; deadline: number }[] }[]
  expect(offer!.gifts[0]!.gift_id).toBe(19)
  expect(Math.abs(offer!.gifts[0]!.deadline - Date.now() / 1000 - 3600)).toBeLessThan(60)
  expect(await runShort(), 'he has it already').toEqual([])
  const back = await TestClient.login(server.url, 'short')
  expect(back.latest('RespActLimitedTimeGift')).toEqual(offer)
  await pay(back, 1619)
  expect(back.latest('RespActLimitedTimeGift').gifts).toEqual([{ gift_id: 19, deadline: 0 }])
  await expect(pay(back, 1619), 'a second tap').rejects.toThrow('refused with 178')
})

it('an ad is rewarded by the gift level that the player had before watching it', async () => {
  const ann = await enter('viewer')
  // Players with a card needn't wait between ads.
  await pay(ann, 1201)
  const watch = async () => (await ann.ask('ReqActDailyGift', { ad_id: 1 }, 'RespItemGain')).items
  const gifts = [await watch(), await watch(), await watch(), await watch()]
  // The third ad still brings the gift of the first level, though it completes that level. The
  // fourth is the first to show the new one.
  expect(gifts[2]).toEqual(gifts[0])
  expect(gifts[3]).not.toEqual(gifts[0])
  await watch()
  await expect(watch()).rejects.toThrow('refused with 208')
  await expect(ann.ask('ReqActDailyGift', { ad_id: 3 }, 'RespItemGain')).rejects.toThrow('no daily gift')
})

it('the sign-in begins on day eight, paid rewards can be bought late, and unclaimed ones arrive by mail', async () => {
  const ann = await enter('signer')
  const sign = (day: number) => ann.ask('ReqMiniCheckIn', { day }, 'RespItemGain')
  await sleepUntil(ann, 6)
  await expect(sign(1)).rejects.toThrow('refused with 3302')
  await expect(pay(ann, 2104)).rejects.toThrow('refused with 3302')
  await sleepUntil(ann, 7)
  const { data } = ann.latest('RespMiniCheckIn')
  // The sign-in lasts from day 8 to day 14. Day 1 ends at `midnight`, so day 14 ends 13 days
  // later, and the deadline is the second before.
  expect(data).toEqual({ dead_line: midnight + 13 * day - 1, paid: 0, day_free: [], day_paid: [] })
  expect((await sign(1)).items).toMatchObject([{ id: starSand, num: 20 }])
  await expect(sign(1)).rejects.toThrow('are claimed')
  await expect(sign(2)).rejects.toThrow('has not come')
  await pay(ann, 2104)
  await expect(pay(ann, 2104)).rejects.toThrow('already bought')
  // The free part of day 1 is claimed already, so a second claim after the purchase brings just
  // the paid part.
  expect((await sign(1)).items).toMatchObject([
    { id: diamond, num: 60 },
    { id: starSand, num: 60 },
  ])
  // This is the third day of the sign-in, so two more free rewards have come due before he stays
  // away until after the deadline.
  await sleepUntil(ann, 9)
  await sleepUntil(ann, 20)
  const [letter] = letters(ann, 3601) as unknown as { attachment: { id: number; num: number }[] }[]
  // Six days of paid rewards, and the free ones of the two days before he left.
  expect(letter!.attachment).toContainEqual(expect.objectContaining({ id: diamond, num: 5 * 60 + 200 }))
  expect(letter!.attachment).toContainEqual(expect.objectContaining({ id: 16, num: 20 }))
  expect(letter!.attachment.some(({ id }) => id === ResType.STARCANDY)).toBe(false)
  await sleepUntil(ann, 35)
  expect(ann.latest('RespMiniCheckIn').data).toMatchObject({ paid: 0, day_free: [], day_paid: [] })
  expect(letters(ann, 3601)).toHaveLength(1)
})
