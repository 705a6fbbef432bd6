/*
 * Checks the opening of stones with its prizes for points, and the weekly card with its free and
 * paid gifts. Both cases begin with locked features and unlock them by command. The card depends
 * on the calendar, so its case moves the server's clock forward and counts all days from the
 * midnight after the start of the tests.
 */
import { afterAll, expect, it } from 'vitest'
import { dayEnd } from '../clock'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [fire, dust, shard, essence] = [20, 25, 27, 26]
const midnight = dayEnd({ now: Math.floor(Date.now() / 1000) })
/**
 * Day 1 begins at `midnight`, so day 3 means two days and five seconds later. Waiting for the
 * reset makes sure that the checks see the new day.
 */
async function sleepUntil(ann: TestClient, day: number) {
  await ann.command(`timemock ${midnight + (day - 1) * 86400 + 5}`)
  await ann.next('RespDailyReset')
}

it('opens up to ten stones at once, as far as there are any, and pays each prize for points once', async () => {
  const ann = await TestClient.login(server.url, 'stones')
  const cut = (num: number, stone_id = 1) => ann.ask('ReqCutStone', { stone_id, num }, 'RespItemGain')
  const claim = (score_level: number) => ann.ask('ReqStoneScoreReward', { score_level }, 'RespItemGain')
  await expect(cut(1), 'locked').rejects.toThrow('refused with 5')
  await ann.command('unlock')
  await expect(cut(1)).rejects.toThrow('refused with 240')
  await ann.command(`item 1 ${fire} 14`)
  // The limit of ten applies before the stock is looked at, so 11 is refused although 14 are
  // there.
  await expect(cut(11)).rejects.toThrow('out of bounds')
  await expect(cut(1, 6)).rejects.toThrow('No stone')

  const { op, items } = await cut(10)
  expect(op).toBe(32)
  const handfuls: Record<number, number> = { [dust]: 10, [shard]: 2, [essence]: 1 }
  expect(items.reduce((sum, { id, num }) => sum + num / handfuls[id]!, 0)).toBe(10)
  // Only four stones are left, and a request for ten opens just these.
  await cut(10)
  expect(ann.count(fire)).toBe(0)
  const { score, score_level } = ann.latest('RespStone')
  expect(score_level).toBe(1)
  // Each of the 14 stones brings 1 to 3 points, hence 14 to 42. That is enough for the first
  // prize, which costs 12.
  expect(score).toBeGreaterThanOrEqual(14)
  expect(score).toBeLessThanOrEqual(42)

  const before = ann.count(dust)
  await claim(1)
  expect(ann.latest('RespStone')).toMatchObject({ score: score - 12, score_level: 2 })
  expect(ann.count(dust)).toBe(before + 60)
  // The request names the prize, so a repeated tap doesn't claim the next one by accident.
  await expect(claim(1), 'a second tap').rejects.toThrow('not reached')
  await ann.command('stonescore 0')
  await expect(claim(2)).rejects.toThrow('not reached')
})

it('everybody gets a daily gift, and owners of the card a second one for a week from the purchase', async () => {
  const ann = await TestClient.login(server.url, 'cards')
  expect(ann.received.some(({ name }) => name === 'RespWeekCard')).toBe(false)
  await ann.command('unlock')
  const free = () => ann.ask('ReqWeekCardDaily', {}, 'RespItemGain')
  const paid = () => ann.ask('ReqWeekCardDay', {}, 'RespItemGain')
  const buy = () => ann.ask('ReqStorePay', { id: 2101 }, 'RespStoreBuy')
  // The week covers seven days, from the start of today to six days after midnight.
  expect(ann.latest('RespWeekCard')).toMatchObject({
    start_time: midnight - 86400,
    end_time: midnight + 6 * 86400,
    bought: 0,
  })
  expect((await free()).items).toMatchObject([{ id: dust, num: 50 }])
  await expect(free()).rejects.toThrow('No free gift')
  await expect(paid()).rejects.toThrow('No gift')

  await sleepUntil(ann, 3)
  await free()
  await buy()
  // The purchase starts a new week with the current day, but the free gift of that day stays
  // taken.
  expect(ann.latest('RespWeekCard')).toMatchObject({ start_time: midnight + 2 * 86400, daily_reward: 1 })
  await expect(buy(), 'a second tap').rejects.toThrow('runs already')
  expect((await paid()).items).toMatchObject([{ id: fire }, { id: dust }])
  await expect(paid()).rejects.toThrow('No gift')

  // The week ends while the player is away; the next one is on its third day.
  await sleepUntil(ann, 12)
  // The bought week covers days 3 to 9. The next one begins with day 10, nine days after midnight,
  // and has no card.
  expect(ann.latest('RespWeekCard')).toMatchObject({
    start_time: midnight + 9 * 86400,
    bought: 0,
    today_reward: 0,
    daily_reward: 0,
  })
})
