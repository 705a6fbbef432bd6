/*
 * These tests follow a garden through its event: fairies are seated, their hourly yield collects
 * in a store, and the player gathers it or leaves it until the end. Both tests enter through the
 * same helper, but on different realms. They compute the expected amounts from the rates of the
 * fairies and the hours that have passed.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { goToWeekAfter, startTestServer, TestClient } from '../testing'

goToWeekAfter('garden')
const server = await startTestServer()
afterAll(() => server.close())

const { GARDENPRIME: essence, GARDENCOIN: ticket, DIAMOND: diamond } = ResType
const hour = 3600

/** A player with an empty garden, and a fairy of each of these kinds. */
async function enter(account: string, sid: number, ...kinds: number[]) {
  const player = await TestClient.login(server.url, account, sid)
  for (const command of ['unlock', 'gardenevent', ...kinds.map(kind => `fairy ${kind} 1`)])
    await player.command(command)
  // A fairy can appear in several messages, so the set removes repeats. It keeps the order of
  // first appearance, which lets callers match ids to the kinds they asked for.
  const ids = new Set(player.all('RespFairy').flatMap(({ fairy_bag }) => fairy_bag.map(({ id }) => id)))
  return { player, ids: [...ids] }
}

const data = (player: TestClient) => player.latest('RespGardenData')
const seat = (player: TestClient, fairies: number[]) =>
  player.ask('ReqGardenPuton', { fairies }, 'RespGardenData')
const gather = (player: TestClient, quick: number) =>
  player.ask('ReqGardenGather', { quick }, 'RespGardenData')
/** Moves the player's own clock, and waits until the store contains this much. */
async function wait(player: TestClient, hours: number, value: number) {
  // The hours count from the present time, not from the player's moved clock, so a later call must
  // give a larger total. The extra second makes up for rounding down.
  await player.command(`timemock ${Math.floor(Date.now() / 1000 + hours * hour) + 1}`)
  await expect.poll(() => data(player).value).toBe(value)
}

it('fairies in the garden fill its store each hour, up to its limit', async () => {
  // Two green fairies and a blue one bring 20, 20 and 40 an hour.
  const { player: ann, ids } = await enter('gardener', 1, 1, 2, 5)
  const [first, second, third] = ids as [number, number, number]
  expect(data(ann)).toMatchObject({ unlock_slots: 3, fairies_puton: [], next_balance: 0, value: 0 })
  await expect(gather(ann, 0)).rejects.toThrow('refused with 140')
  await expect(gather(ann, 1)).rejects.toThrow('refused with 143')
  // In turn: the same fairy twice, a fairy that the player does not have, and four entries for
  // three seats.
  for (const wrong of [[first, first], [first + 1000], [...ids, first]])
    await expect(seat(ann, wrong)).rejects.toThrow('refused')

  // Fairies in the garden keep their other tasks: the first one accompanies the hero, the second has a job.
  await ann.ask('ReqFairyLaborSet', { index: 0, fairy_id: second }, 'RespFairyLaborInfo')
  const { next_balance } = await seat(ann, [first])
  // Seating more fairies must not restart the running hour, so the time of the next yield stays as
  // it was.
  expect(await seat(ann, ids)).toMatchObject({ fairies_puton: ids, next_balance })
  expect(ann.latest('RespFairyLaborInfo').labors[0]).toBe(second)
  await wait(ann, 1, 80)
  expect(data(ann).next_balance).toBe(next_balance + hour)

  expect((await gather(ann, 0)).value).toBe(0)
  expect((await ann.next('RespItemGain')).items).toEqual([{ clazz: 1, id: essence, num: 80 }])
  expect((await gather(ann, 1)).quick_gather_num).toBe(1)
  // A quick gathering brings eight hours' yield at once, 8 * 80 = 640, although the store was just
  // emptied.
  expect((await ann.next('RespItemGain')).items[0]!.num).toBe(8 * 80)
  const before = ann.count(diamond)
  await gather(ann, 1)
  expect(before - ann.count(diamond)).toBe(20)
  // The score adds up all that was gathered: one hour from the store and twice eight hours, which
  // makes 17 * 80 = 1360.
  expect((await ann.ask('ReqGardenRank', {}, 'RespGardenRank')).my_rank!.score).toBe(17 * 80)

  await ann.ask('ReqFairyRelease', { id: third }, 'RespFairyRemove')
  expect((await ann.next('RespGardenData')).fairies_puton).toEqual([first, second])
  // Without the blue fairy the yield is 40 an hour. One of the 120 hours was gathered already, so
  // 119 remain, or 4760.
  await wait(ann, 24 * 5, 40 * (24 * 5 - 1))
  expect(data(ann).quick_gather_num).toBe(0)
  // By now 155 hours would bring 6200, but the store stops at its limit of 5000.
  await wait(ann, 24 * 6 + 12, 5000)
})

it('at the end of the event, everything is turned into gold, but bought seats remain', async () => {
  const { player: ann, ids } = await enter('owner', 2, 5)
  await ann.command(`item 1 ${diamond} 1000`)
  const buy = () => ann.ask('ReqGardenUnlock', {}, 'RespGardenData')
  for (let slots = 4; slots <= 8; slots++) expect((await buy()).unlock_slots).toBe(slots)
  await expect(buy()).rejects.toThrow('refused with 139')
  await ann.command(`item 1 ${ticket} 3`)
  await seat(ann, ids)
  const { dead_line } = ann.latest('RespGarden')
  const { next_balance } = data(ann)
  // The first yield comes at next_balance and one more after each full hour. If the event ended
  // two and a half hours after that, there would be three.
  const hours = 1 + Math.floor((dead_line - next_balance) / hour)

  // The player is offline until a day after the end.
  ann.close()
  // The owner is offline, so another player on the same realm has to move the server's clock.
  const keeper = await TestClient.login(server.url, 'keeper', 2)
  await keeper.command(`servertime ${dead_line + 24 * hour}`)
  const back = await TestClient.login(server.url, 'owner', 2)
  const letter = back
    .latest('RespMails')
    .mails.find(({ mail_tid, params }) => mail_tid === 3301 && params[0]!.param_value === '宠物花园')
  // Three tickets that he has, and one from the unclaimed login task.
  const tickets = 3 + 1
  // Each stored essence becomes 2 gold and each ticket 10,000. A full store with four tickets
  // would give 10,000 + 40,000 = 50,000.
  const gold = Math.min(5000, hours * 40) * 2 + tickets * 10_000
  expect(letter!.attachment).toEqual([{ clazz: 1, id: 1, num: gold }])
  // A new event starts with an empty garden and store, but with the eight seats from the last one.
  await back.command('gardenevent')
  expect(data(back)).toMatchObject({ unlock_slots: 8, fairies_puton: [], value: 0 })
})
