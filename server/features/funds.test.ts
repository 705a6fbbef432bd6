/*
 * Two kinds of funds are tested through a client: the permanent ones, whose steps depend on the
 * player's progress, and a limited one, whose days depend on the clock. Buying a fund late does
 * not lose the paid rewards of earlier steps or days. In the second test the clock only moves
 * forward, so its steps can't be reordered.
 */
import { afterAll, expect, it } from 'vitest'
import { dayEnd } from '../clock'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const day = 24 * 3600
const pay = (ann: TestClient, id: number) => ann.ask('ReqStorePay', { id }, 'RespStoreBuy')

it('each reached step of a fund pays once, and its paid reward can still be bought later', async () => {
  const ann = await TestClient.login(server.url, 'funds')
  const take = (slot: number, typ = 1) => ann.ask('ReqActFund', { typ, slot }, 'RespItemGain')
  await expect(pay(ann, 1216)).rejects.toThrow('refused with 5')
  await ann.command('level 25')
  expect(ann.latest('RespActFund').data).toHaveLength(3)
  await take(1)
  // The free reward is gone and the fund is not bought yet, so nothing is left to claim.
  await expect(take(1)).rejects.toThrow()
  await expect(take(5), 'level 30').rejects.toThrow()
  await expect(take(1, 2), 'of the circle').rejects.toThrow()
  await expect(take(1, 4)).rejects.toThrow()
  // The third fund needs the tower to be open, besides the gate that all three funds share.
  await expect(pay(ann, 1218), 'no tower yet').rejects.toThrow('refused with 263')
  await pay(ann, 1216)
  // Step 1 now gives just its paid part, as the free one was claimed above; step 4 gives both
  // parts at once.
  expect((await take(1)).items).toHaveLength(2)
  expect((await take(4)).items).toHaveLength(3)
  await ann.command('unlock')
  await pay(ann, 1218)
  const back = await TestClient.login(server.url, 'funds')
  expect(back.latest('RespActFund').data[0]).toEqual({
    typ: 1,
    rmb_recharged: 1,
    free_dealed: [1, 4],
    rmb_dealed: [1, 4],
  })
})

it('the limited fund pays for a week, sends unclaimed days by mail, and then pauses for a week', async () => {
  const ann = await TestClient.login(server.url, 'limited')
  const take = () => ann.ask('ReqTimeLimitFund', {}, 'RespItemGain')
  const first = dayEnd({ now: Math.floor(Date.now() / 1000) })
  /** Moves the clock to a day of the fund, counted from 1. */
  const goTo = async (number: number) => {
    // The variable first is the end of today, which is day 1. Day 2 therefore begins at first
    // itself, and the 5 seconds put the clock safely past midnight.
    await ann.command(`timemock ${first + (number - 2) * day + 5}`)
    await ann.next('RespDailyReset')
  }
  const letters = () =>
    ann
      .all('RespMails')
      .flatMap(({ mails }) => mails)
      .filter(mail => mail.mail_tid === 4102)
  await ann.command('level 18')
  expect(ann.latest('RespTimeLimitFund')).toEqual({
    start_time: first - day - 1,
    bought: 0,
    dealed_day: 0,
    round: 1,
  })
  await expect(take()).rejects.toThrow()
  await goTo(5)
  await pay(ann, 1222)
  await expect(pay(ann, 1222)).rejects.toThrow()
  // Day n pays n times the base amount, so days 1 to 5 add up to 15 times 60 and 15 times 40.
  expect((await take()).items, 'five days at once').toEqual([
    { id: 2, num: 60 * 15, clazz: 1 },
    { id: 4, num: 40 * 15, clazz: 1 },
  ])
  await expect(take()).rejects.toThrow()
  expect(ann.latest('RespTimeLimitFund').dealed_day).toBe(5)
  await goTo(8)
  // Days 6 and 7 were not claimed, and 6 + 7 gives the factor 13 in the letter.
  expect(letters()).toMatchObject([
    {
      attachment: [
        { id: 2, num: 60 * 13 },
        { id: 4, num: 40 * 13 },
      ],
    },
  ])
  await expect(pay(ann, 1222), 'it rests').rejects.toThrow()
  await goTo(15)
  expect(ann.latest('RespTimeLimitFund')).toMatchObject({ bought: 0, dealed_day: 0, round: 2 })
  await pay(ann, 1222)
  // A round takes 14 days, seven of them a pause, so round 3 starts on day 29 and day 40 lies in
  // its pause. The second letter belongs to round 2, which was bought but not claimed.
  await goTo(40)
  expect(ann.latest('RespTimeLimitFund')).toMatchObject({ bought: 0, round: 3 })
  expect(letters()).toHaveLength(2)
})
