/*
 * Plays the fairy feature through a real test server: eggs, growth, work and teams. Each test logs
 * in its own account through `keeper`, which unlocks the functions and sets a mocked clock, then
 * sends requests and reads the latest messages. Commands supply items and fairies, so that the
 * expected numbers follow from known amounts. Tests that wait move the clock almost to an event
 * and let the last seconds pass, to see the server send its message unasked.
 */
import { afterAll, expect, it } from 'vitest'
import { dayEnd } from '../clock'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [diamond, stone, scale, bell] = [2, 17, 18, 19]
const hour = 3600
const day = 24 * hour

/**
 * Starting just after midnight leaves nearly a whole day before the daily reset, so waiting some
 * hours doesn't trigger it by accident.
 */
async function keeper(account: string) {
  const ann = await TestClient.login(server.url, account)
  await ann.command('unlock')
  // One minute after midnight.
  const start = dayEnd({ now: Date.now() / 1000 }) + 60
  await ann.command(`timemock ${start}`)
  let ahead = 0
  return {
    ann,
    /** Moves the player's clock ahead. */
    async wait(seconds: number) {
      // `timemock` takes an absolute time, so the waits are summed up here and added to the start.
      ahead += seconds
      await ann.command(`timemock ${start + ahead}`)
    },
    /** Adds a fairy of a kind, and returns her id. */
    async raise(kind: number, level = 1) {
      await ann.command(`fairy ${kind} ${level}`)
      // The command sends the fairy twice, at level 1 and then at her final level. Both messages
      // hold just her, so index 0 of the latest one is right.
      return ann.latest('RespFairy').fairy_bag[0]!.id
    },
    /** Names of all messages that arrive until the request is answered. */
    async namesOf(request: () => Promise<unknown>) {
      const before = ann.received.length
      await request()
      return ann.received.slice(before).map(({ name }) => name)
    },
  }
}

it('eggs can be refreshed for free, for bells and for diamonds, with new limits each day', async () => {
  const { ann, wait } = await keeper('eggs')
  const refresh = (refresh_index: number) => ann.ask('ReqFairyEggRefresh', { refresh_index }, 'RespFairyEgg')
  expect(ann.latest('RespFairyEgg').eggs.filter(egg => egg === 1).length).toBeGreaterThan(0)
  await ann.command(`item 1 ${bell} 100`)
  await ann.command(`item 1 ${diamond} 10000`)

  const first = await refresh(1)
  // The first refresh is free: it adds 1 luck, takes no bell and starts the countdown to the next
  // free one.
  expect(first).toMatchObject({ lucky: 1, normal_num: 1, free_normal: { free_num: 0 } })
  expect(ann.count(bell)).toBe(100)
  // This one costs a bell. Its `free_normal` equals the first answer, countdown included, because
  // a paid refresh leaves the time of the next free one alone.
  expect((await refresh(1)).free_normal, 'paying does not put off the next free one').toEqual(
    first.free_normal,
  )
  expect(ann.count(bell)).toBe(99)

  // The free refresh returns by itself, in the second that the client counts down to.
  await wait(8 * hour - 2)
  expect(ann.latest('RespFairyEgg').free_normal!.free_num).toBe(0)
  // About two seconds are left, and they pass in real time until the server sends the news without
  // a request.
  expect((await ann.next('RespFairyEgg')).free_normal!.free_num).toBe(1)

  const prices = []
  for (let count = 0; count < 15; count++) {
    const before = ann.count(diamond)
    await refresh(2)
    prices.push(before - ann.count(diamond))
  }
  // The super refreshes of one day: one free, four at 30, five at 60 and five at 100 diamonds. The
  // sixteenth is refused.
  expect(prices).toEqual([0, 30, 30, 30, 30, 60, 60, 60, 60, 60, 100, 100, 100, 100, 100])
  await expect(refresh(2)).rejects.toThrow('280')
  // Two normal refreshes gave 1 luck each and fifteen super ones 5 each: 2 + 75 = 77. The refused
  // one added nothing.
  expect(ann.latest('RespFairyEgg').lucky).toBe(77)
  await expect(refresh(3)).rejects.toThrow('No refresh')

  await wait(day)
  // A new day resets both counters and brings a free super refresh, but luck is carried over.
  expect(await ann.next('RespFairyEgg')).toMatchObject({
    normal_num: 0,
    super_num: 0,
    lucky: 77,
    free_super: { free_num: 1 },
  })
  // Luck goes 82, 87, 92, 97 and then 100, not 102, as it is capped.
  for (let count = 0; count < 5; count++) await refresh(2)
  expect(ann.latest('RespFairyEgg').lucky).toBe(100)
  // Luck was full before this refresh, so one nest gets an egg of level 5, the highest, and luck
  // falls to 0 without the usual gain.
  expect(await refresh(1)).toMatchObject({ lucky: 0, eggs: expect.arrayContaining([5]) })

  // New eggs for an ad don't count as one of today's refreshes.
  await ann.ask('ReqStorePay', { ad: 8 }, 'RespFairyEgg')
  // The ad adds 1 luck like a normal refresh, while both counters keep their values.
  expect(ann.latest('RespFairyEgg')).toMatchObject({ lucky: 1, normal_num: 1, super_num: 5 })
})

it('each egg hatches once, up to 30 fairies, but gifts can exceed the limit', async () => {
  const { ann, namesOf } = await keeper('hatcher')
  const hatch = (hatch_index: number) => ann.ask('ReqFairyEggHatch', { hatch_index }, 'RespFairyEggHatch')
  // Without bells the payment is refused, and the egg stays in its nest for the next attempt.
  await expect(hatch(0)).rejects.toThrow('161')
  await ann.command(`item 1 ${bell} 10`)
  const names = await namesOf(() => hatch(0))
  // The order shows the steps of hatching: payment, new fairy, her kind, companion, eggs. The
  // answer to the request comes last.
  expect(names.slice(0, 6)).toEqual([
    'RespCoin',
    'RespFairy',
    'RespFairyRoster',
    // The first fairy accompanies the hero at once.
    'RespFairyInfo',
    'RespFairyEgg',
    'RespFairyEggHatch',
  ])
  expect(ann.count(bell)).toBe(8)
  expect(ann.latest('RespFairyEgg').eggs[0]).toBe(-1)
  // Nest 0 is empty since its egg has hatched; 6 and -1 lie outside the six nests.
  for (const nest of [0, 6, -1]) await expect(hatch(nest)).rejects.toThrow('has no egg')

  // Thirty gifts join the one hatched fairy, which makes 31. Hatching is then refused, although
  // nest 2 still has its egg.
  await ann.command('item 8 4 30')
  expect(ann.latest('RespFairy').fairy_bag).toHaveLength(30)
  await expect(hatch(2)).rejects.toThrow('133')
  const back = await TestClient.login(server.url, 'hatcher')
  expect(back.latest('RespFairy').fairy_bag).toHaveLength(31)
})

it('levels and ranks rise in turn, and other fairies can be released to pay for a rank', async () => {
  const { ann, raise, namesOf } = await keeper('breeder')
  const [star, worker, helper, other] = [await raise(5), await raise(5), await raise(1), await raise(1)]
  const levelUp = (id: number) => ann.ask('ReqFairyLevelup', { id }, 'RespFairy')
  const rankUp = (id: number, cost_fairy: number[]) =>
    ann.ask('ReqFairyUpgrade', { id, cost_fairy }, 'RespFairy')
  await ann.command(`item 1 ${scale} 200`)
  await ann.ask('ReqFairySetOut', { id: star }, 'RespFairyInfo')
  const power = ann.latest('RespBattle').battle

  await expect(rankUp(star, [helper])).rejects.toThrow('level up')
  // Rank 1 ends at level 26. The 25 steps cost 4 scales each, so 100 of the 200 are left.
  for (let level = 2; level <= 26; level++) await levelUp(star)
  expect(ann.count(scale)).toBe(100)
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  await expect(levelUp(star)).rejects.toThrow('rank up')
  // Ten more steps at 4 scales take 40. This is the sum of which four fifths come back later.
  for (let level = 2; level <= 11; level++) await levelUp(worker)
  expect(ann.count(scale)).toBe(60)

  await ann.ask('ReqFairyLaborSet', { index: 1, fairy_id: worker }, 'RespFairyLaborInfo')
  // These two return 20 + 10 stones, but the rank costs 50. The payment fails after the material
  // was released, so the whole request has to be undone; the stones checked below and the later
  // success with the same fairies show that it is.
  await expect(rankUp(star, [worker, helper])).rejects.toThrow('161')
  for (const wrong of [[worker, worker], [star], [worker, 999]])
    await expect(rankUp(star, wrong)).rejects.toThrow(/twice|No fairy/)
  expect(ann.count(stone), 'what was refused took nothing').toBe(0)

  // Stones: 20 + 10 + 10 from these three fairies, and 20 that the player has. Scales: four fifths of those spent on
  // the worker.
  await ann.command(`item 1 ${stone} 20`)
  // The first `RespCoin` belongs to what the material returns, the second to the payment. The
  // worker has to leave her slot before the client hears that she is gone.
  const names = await namesOf(() => rankUp(star, [worker, helper, other]))
  expect(names.slice(0, 5)).toEqual([
    'RespCoin',
    'RespCoin',
    'RespFairyLaborInfo',
    'RespFairy',
    'RespFairyRemove',
  ])
  // Stones: 60 - 50 = 10. Scales: four fifths of the worker's 40 are 32.
  expect([ann.count(stone), ann.count(scale)]).toEqual([10, 60 + 32])
  expect(ann.latest('RespFairyRemove').id).toEqual([worker, helper, other])
  expect(ann.latest('RespFairyLaborInfo').labors).toEqual([0, 0, 0, -1])
  const grown = ann.latest('RespFairy').fairy_bag[0]!
  expect(grown).toMatchObject({
    level: 26,
    rank: 2,
    refund: [
      { id: scale, num: 100 },
      { id: stone, num: 50 },
    ],
  })
  expect(grown.rank_attr.length).toBe(3)

  // Level 50 is the highest for this kind, so the refusal is about her being fully grown and not
  // about a due rank.
  const last = await raise(1, 50)
  await expect(levelUp(last)).rejects.toThrow('fully grown')
  await expect(ann.ask('ReqFairyRelease', { id: star }, 'RespItemGain')).rejects.toThrow('beside the hero')
  await ann.ask('ReqFairySetOut', { id: last }, 'RespFairyInfo')
  const gain = await ann.ask('ReqFairyRelease', { id: star }, 'RespItemGain')
  // Scales: four fifths of 100. Stones: four fifths of the 50 paid for her rank, which is 40, and
  // the 20 that her kind returns anyway.
  expect(gain.items).toEqual([
    { clazz: 1, id: scale, num: 80 },
    { clazz: 1, id: stone, num: 60 },
  ])
  await expect(ann.ask('ReqFairyRelease', { id: star }, 'RespItemGain')).rejects.toThrow('No fairy')
})

it('wages grow by the second up to a limit, and the fourth worker leaves when the card expires', async () => {
  const { ann, wait, raise } = await keeper('employer')
  const setWork = (index: number, fairy_id: number) =>
    ann.ask('ReqFairyLaborSet', { index, fairy_id }, 'RespFairyLaborInfo')
  const wages = async () => (await ann.ask('ReqFairyLaborInfo', {}, 'RespFairyLaborInfo')).gain
  // An ad can't pay wages ahead while nobody works.
  await expect(ann.ask('ReqStorePay', { ad: 6 }, 'RespItemGain')).rejects.toThrow('142')
  const [red, orange, green] = [await raise(16), await raise(13), await raise(1)]
  await setWork(0, red)
  await expect(setWork(1, red)).rejects.toThrow('already working')
  await expect(setWork(3, orange)).rejects.toThrow('closed')
  await wait(3 * hour)
  // The red fairy earns 16 scales an hour, so 3 hours bring 48. The orange one adds 8 an hour,
  // which makes 24 for the next hour and 72 in total.
  expect(await wages()).toBe(48)
  await setWork(1, orange)
  await wait(hour)
  expect(await wages()).toBe(72)

  const before = ann.count(scale)
  await ann.ask('ReqFairyLaborGain', {}, 'RespItemGain')
  await ann.ask('ReqStorePay', { ad: 6 }, 'RespItemGain')
  // Collecting gives the 72 earned so far, and the ad pays four hours at 24.
  expect(ann.count(scale) - before).toBe(72 + 4 * 24)

  // At 24 an hour, the limit of 300 is reached after 12.5 hours.
  await wait(12.5 * hour - 2)
  expect(await wages()).toBe(299)
  expect((await ann.next('RespFairyLaborInfo')).gain).toBe(300)
  await wait(hour)
  expect(await wages()).toBe(300)
  await ann.ask('ReqFairyLaborGain', {}, 'RespItemGain')
  // Both slots are emptied so that the green fairy in the card's slot is the only one who earns
  // from here on.
  await setWork(0, 0)
  await setWork(1, 0)

  await ann.ask('ReqStorePay', { id: 1201 }, 'RespFairyLaborInfo')
  expect(ann.latest('RespFairyLaborInfo').labors).toEqual([0, 0, 0, 0])
  await setWork(3, green)
  await wait(30 * day + hour)
  // The card has expired, so slot 3 is closed again and its worker is out. What she had earned by
  // then, up to the limit, can still be collected.
  expect(ann.latest('RespFairyLaborInfo')).toEqual({ labors: [0, 0, 0, -1], gain: 300 })
})

it('a team keeps its bonus when its members have left, and other players see the fairy', async () => {
  const { ann, raise } = await keeper('collector')
  const activate = (id: number) => ann.ask('ReqFairyTeamActive', { id }, 'RespFairyInfo')
  const ids = [await raise(1), await raise(3)]
  await ann.ask('ReqFairySetOut', { id: ids[1]! }, 'RespFairyInfo')
  await ann.ask('ReqFairyRelease', { id: ids[0]! }, 'RespItemGain')
  // Kind 4 has never been owned yet. Kind 1 is already released, but having had her once is
  // enough, as the success below shows.
  await expect(activate(1)).rejects.toThrow('cannot be activated')
  ids.push(await raise(4))
  const power = ann.latest('RespBattle').battle
  expect((await activate(1)).actived_team).toEqual([1])
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  await expect(activate(1)).rejects.toThrow('cannot be activated')

  const { uid } = ann.latest('RespRole')
  const seen = await ann.ask('ReqQueryRole', { uid }, 'RespQueryRole')
  expect(seen.skin!.fairy).toBe(3)
  const block = seen.offline_data.find(({ offline_type }) => offline_type === 21)
  // The params are kind, rank and level of the fairy beside the hero. The team's bonus is listed
  // apart from her own attributes.
  expect(block).toMatchObject({ params: [3, 1, 1], attr_addon: [{ idx: 1, val: 300 }] })
})
