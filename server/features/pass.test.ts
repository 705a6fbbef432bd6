/*
 * Plays the battle pass through real clients: claiming levels, buying the pass, points and packs,
 * and the change of seasons. Each test logs in with its own account on one shared server, since
 * progress is saved by account. Time moves by the `timemock` command, and a test then waits for
 * `RespDailyReset` before it looks at the results of the new day.
 */
import { afterAll, expect, it } from 'vitest'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const day = 24 * 3600
const [diamond, points] = [2, 33]
const [passGoods, pointGoods, packs] = [2010, 2011, 2020]
const now = () => Math.floor(Date.now() / 1000)

const take = (ann: TestClient, slot: number) => ann.ask('ReqWarToken', { slot }, 'RespItemGain')
const claim = (ann: TestClient, id: number) => ann.ask('ReqQuestGetReward', { id }, 'RespQuest')
const buy = (ann: TestClient, id: number) => ann.ask('ReqStoreBuy', { id, num: 1 }, 'RespStoreBuy')
const pay = (ann: TestClient, id: number, ad = 0) => ann.ask('ReqStorePay', { id, ad }, 'RespStoreBuy')
/**
 * Searches all messages from the latest back, because a `RespQuest` may hold only the quests that
 * changed.
 */
const quest = (ann: TestClient, id: number) =>
  ann
    .all('RespQuest')
    .flatMap(({ quests }) => quests)
    .findLast(quest => quest.id === id)
const letters = (ann: TestClient) =>
  ann
    .all('RespMails')
    .flatMap(({ mails }) => mails)
    .filter(mail => mail.mail_tid === 4101)
async function start(account: string) {
  const ann = await TestClient.login(server.url, account)
  // The season begins only once the pass is unlocked, and before that its requests are refused.
  await ann.command('unlock')
  return ann
}

it('tasks bring points from the first day on, and a late buyer still gets all paid rewards', async () => {
  const ann = await start('pass')
  expect(ann.latest('RespWarTokenData')).toMatchObject({ rmb_recharged: 0, free_dealed: [] })
  // Level 1 is reached without any points. A second claim finds nothing left, as the paid rewards
  // need the pass.
  await take(ann, 1)
  await expect(take(ann, 1)).rejects.toThrow()
  await expect(take(ann, 2)).rejects.toThrow()
  await ann.command('progress summon 1500')
  expect(quest(ann, 16012)).toMatchObject({ count: 1300 })
  await claim(ann, 16011)
  await claim(ann, 16012)
  expect(ann.count(points)).toBe(700)
  await take(ann, 2)

  await expect(buy(ann, pointGoods)).rejects.toThrow()
  await pay(ann, passGoods)
  await expect(pay(ann, passGoods)).rejects.toThrow()
  expect((await take(ann, 1)).items, 'the two paid ones').toHaveLength(2)
  expect((await take(ann, 3)).items.length, 'all three').toBeGreaterThan(1)
  // Level 2 is missing among the paid ones because it was claimed before the pass was bought, and
  // not again since.
  expect(ann.latest('RespWarTokenData')).toMatchObject({ free_dealed: [1, 2, 3], rmb_dealed: [1, 3] })

  await ann.command(`item 1 ${diamond} 900`)
  await expect(ann.ask('ReqStoreBuy', { id: pointGoods, num: 2 }, 'RespStoreBuy')).rejects.toThrow()
  await buy(ann, pointGoods)
  // The 700 points from the two tasks and 300 bought ones.
  expect(ann.count(points)).toBe(1000)
  await ann.command(`item 1 ${points} 20000`)
  await expect(buy(ann, pointGoods), 'the last level is reached').rejects.toThrow()
})

it('a pack can be bought once its level is reached; the pack for ads is available again each day', async () => {
  const ann = await start('packs')
  await expect(buy(ann, packs + 1)).rejects.toThrow('refused with 263')
  // A pack needs more points than its level's `param`; reaching it exactly isn't enough.
  await ann.command(`item 1 ${points} 601`)
  await buy(ann, packs + 1)
  await expect(buy(ann, packs + 1)).rejects.toThrow('refused with 220')
  const watch = () => pay(ann, packs + 3, 4101)
  await watch()
  await watch()
  await expect(watch()).rejects.toThrow('refused with')
  await ann.command(`timemock ${now() + day}`)
  // The ad pack is put on sale again by the new day, so buying has to wait for the reset.
  await ann.next('RespDailyReset')
  await watch()
})

it('when a season ends, unclaimed rewards are mailed and a new season begins', async () => {
  const ann = await start('season')
  const { dead_line } = ann.latest('RespWarTokenInfo').info[0]!
  // The season ends 28 days after today's midnight. Part of today is already over, so between 27
  // and 28 days remain, which round up to 28.
  expect(Math.ceil((dead_line - now()) / day)).toBe(28)
  await pay(ann, passGoods)
  await ann.command('progress summon 300')
  // With the pass bought, this claims the free and the paid rewards of level 1, so the letter must
  // not contain them.
  await take(ann, 1)
  ann.close()

  // The season ends while he is away. The 600 points for two finished tasks reach level 3 and open two packs.
  const back = await TestClient.login(server.url, 'season')
  await back.command(`timemock ${dead_line + 5 * day}`)
  await back.next('RespDailyReset')
  const [letter] = letters(back)
  const total = (id: number) => letter!.attachment.find(item => item.id === id)?.num
  // The points themselves are never mailed: they only decide which levels are reached, and are
  // then taken away.
  expect([total(diamond), total(1), total(16), total(4), total(points)]).toEqual([
    120,
    13000,
    15,
    23,
    undefined,
  ])
  expect(back.latest('RespWarTokenData')).toMatchObject({ rmb_recharged: 0, free_dealed: [], rmb_dealed: [] })
  // The new season begins on the day he returns, not when the old one ended: 5 days late plus 28
  // days make 33.
  expect(back.latest('RespWarTokenInfo').info[0]!.dead_line).toBe(dead_line + 33 * day)
  expect(back.count(points)).toBe(0)
  expect(quest(back, 16011)).toMatchObject({ count: 0, rewarded: 0 })
  expect(quest(back, 16001)).toMatchObject({ count: 1, rewarded: 0 })
  await pay(back, passGoods)
  // The rewards of nine levels, and what the last login task gives besides points.
  await back.command('progress login 28')
  // The second season ended at 33 days. However long he was away, one return settles one season,
  // so just one more letter comes.
  await back.command(`timemock ${dead_line + 70 * day}`)
  await back.next('RespDailyReset')
  const diamonds = letters(back).map(({ attachment }) => attachment.find(({ id }) => id === diamond)?.num)
  expect(diamonds.sort()).toEqual([120, 830])
})
