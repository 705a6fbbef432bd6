/*
 * Plays the treasure hunt through a real test server and its client messages, from single searches
 * to orders, regrowing map pieces, tools, maps and sets. The tests share one server, but each logs
 * in with an account of its own, so their hunts don't mix. Chat-like commands prepare what would
 * take days of play, then requests are checked by their answers, by the latest message of a kind,
 * or by the text of a refusal. The last test needs no client: it compares attributes and simulated
 * fights directly.
 */
import { afterAll, expect, it } from 'vitest'
import type { Attr } from '#gen/proto'
import { heroAt } from '../../assets/config/fights/foes'
import type { Messages } from '../../src/proto'
import { artifactAttributes, type MyAttrData, sumAttributes } from '../../src/tables'
import { computeFight } from '../fights/computeFight'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'
import { powerOf } from './attributes'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * Item ids, as the `item 1` command and `count` take them.
 */
const [mapPiece, silver, treasureCoin] = [51, 52, 53]

/**
 * Logs in a player who has the hunt unlocked and 100 map pieces, and returns shorthands for the
 * requests that the tests repeat.
 */
async function hunter(account: string) {
  const ann = await TestClient.login(server.url, account)
  await ann.command('unlock')
  await ann.command(`item 1 ${mapPiece} 100`)
  // The command creates the find directly. It costs no map piece, can't come up empty, and doesn't
  // check whether an earlier find still waits.
  const dig = async (tid: number) => {
    await ann.command(`find ${tid}`)
    return ann.latest('RespTreasureFind').artifact!
  }
  const sell = (artifact_id: number) => ann.ask('ReqTreasureArtifactSell', { artifact_id }, 'RespItemGain')
  const keep = (artifact_id: number, slot = 0) =>
    ann.ask('ReqTreasureArtifactPutin', { artifact_id, slot }, 'RespTreasureArtifact')
  const handIn = () => ann.ask('ReqTreasureOrderCommit', {}, 'RespTreasureOrder')
  return { ann, dig, sell, keep, handIn }
}

it('is locked at first', async () => {
  const ann = await TestClient.login(server.url, 'too young')
  await expect(ann.ask('ReqTreasureFind', {}, 'RespTreasureFind')).rejects.toThrow('locked')
})

// The seed keeps the 60 searches repeatable. At 85, 10 and 5 percent, about 51 find something, 6
// find nothing and 3 fail. With free dice, no search at all would fail in about one run of twenty.
it('a search costs a map piece, and is refused while a find waits', async () => {
  const { ann, sell } = await hunter('searcher')
  await ann.command('seed 1')
  await ann.command('item 14 1 1')
  const results = [0, 0, 0]
  for (let search = 1; search <= 60; search++) {
    // Only the first search uses the single detector given above; 0 means a search without one.
    const probe_id = search === 1 ? 1 : 0
    const { artifact, result } = await ann.ask('ReqTreasureFind', { probe_id }, 'RespTreasureFind')
    expect(ann.count(mapPiece)).toBe(100 - search)
    // `result` is 0, 1 or 2, and so serves as the index.
    results[result]!++
    if (!artifact) continue
    // This refusal comes before the payment, so the extra attempt costs no piece and the count of
    // 100 - search still holds in the next round.
    await expect(ann.ask('ReqTreasureFind', {}, 'RespTreasureFind')).rejects.toThrow('waits')
    await sell(artifact.artifact_id)
  }
  expect(results.every(count => count)).toBe(true)
  const counted = ann.received.flatMap(({ name, message }) =>
    name === 'RespQuest' ? (message as Messages['RespQuest']).quests : [],
  )
  expect(counted.findLast(({ id }) => id === 7520)).toMatchObject({ count: 30 })
  // The used-up detector is reported once with 0, before its entry is deleted, so that the client
  // learns that none is left.
  expect(ann.latest('RespTreasureProbe').probes).toEqual([{ probe_id: 1, num: 0 }])
  await expect(ann.ask('ReqTreasureFind', { probe_id: 1 }, 'RespTreasureFind')).rejects.toThrow('221')
})

it('a find can be sold, kept or handed in, but only once', async () => {
  const { ann, dig, sell, keep, handIn } = await hunter('decider')
  const first = await dig(101)
  const gain = await sell(first.artifact_id)
  // 71 is the `op` code for the sale of a find.
  expect(gain).toMatchObject({ op: 71, items: [{ id: silver }] })
  expect(ann.latest('RespTreasureFind').artifact).toBeUndefined()
  await expect(sell(first.artifact_id)).rejects.toThrow('No artifact')

  const power = ann.latest('RespBattle').battle
  const second = await dig(101)
  // Places count from 0, and the new house has fewer than three for this kind. The refusal comes
  // before the find is taken, so it still waits for the next line.
  await expect(keep(second.artifact_id, 2)).rejects.toThrow('out of bounds')
  await keep(second.artifact_id)
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  await expect(keep(second.artifact_id)).rejects.toThrow('does not wait')

  const { uid } = ann.latest('RespRole')
  const { offline_data } = await ann.ask('ReqQueryRole', { uid }, 'RespQueryRole')
  const seen = offline_data.find(({ offline_type }) => offline_type === 25)
  // The kept artifact shows in the base attributes. The addon comes from active sets, and this
  // player has none.
  expect(seen).toMatchObject({ attr_base: [{ idx: 1 }], attr_addon: [] })

  // The artifact that was in this place is sold.
  const before = ann.count(silver)
  // Both treasures are of the same kind, so they compete for place 0 of that kind.
  const third = await dig(102)
  await keep(third.artifact_id)
  expect(ann.latest('RespTreasureArtifactRemove').artifact_id).toBe(second.artifact_id)
  expect(ann.count(silver)).toBeGreaterThan(before)

  await dig(101)
  expect((await handIn()).orders).toEqual([{ order_id: 1, slot: 0, count: 1, rewarded: 0 }])
  await expect(handIn()).rejects.toThrow('No find')
  // The order refuses before the decision is made, so the same find still waits for the attempt to
  // keep it and for the next login.
  await dig(109)
  await expect(handIn()).rejects.toThrow('No order')
  const jar = ann.latest('RespTreasureFind').artifact!
  await expect(keep(jar.artifact_id)).rejects.toThrow('keeps no such')

  // The find waits until the player returns.
  const back = await TestClient.login(server.url, 'decider')
  // Login sends this message only when a find waits, so its arrival shows that the find was saved.
  expect(back.latest('RespTreasureFind').artifact).toEqual(jar)
  expect(back.latest('RespTreasureArtifact').artifacts).toMatchObject([{ tid: 102, slot: 0 }])
})

// This order needs two finds: the claim is refused after the first and possible after the second.
it('a full order pays once, and is not replaced before that', async () => {
  const { ann, dig, handIn } = await hunter('trader')
  const claim = () => ann.ask('ReqTreasureOrderReward', { slot: 0 }, 'RespItemGain')
  const reset = (slot: number) => ann.ask('ReqTreasureOrderReset', { slot }, 'RespTreasureOrder')
  await dig(101)
  await handIn()
  await expect(claim()).rejects.toThrow('no reward')
  await dig(101)
  await handIn()
  await ann.command('item 1 54 5')
  await ann.command('item 1 55 5')
  await expect(reset(0)).rejects.toThrow('2401')
  // A reset of slot -1 stands for all orders, yet slot 0 is left out, as its reward isn't claimed.
  expect((await reset(-1)).orders.map(({ slot }) => slot)).toEqual([1, 2])
  // A day passes, which renews orders, but the full one in slot 0 must survive until it is
  // claimed.
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 24 * 3600}`)
  await claim()
  expect(ann.count(treasureCoin)).toBe(40)
  await expect(claim()).rejects.toThrow('no reward')
  const fresh = (await reset(0)).orders[0]!
  expect(fresh).toMatchObject({ slot: 0, count: 0, rewarded: 0 })
  // One of the five is spent; the refused reset took nothing.
  expect(ann.count(54)).toBe(4)
})

it('map pieces regrow up to a limit, also while the player is away', async () => {
  const { ann } = await hunter('sleeper')
  await ann.command(`item 1 ${mapPiece} 1`)
  // Above the limit of 50 pieces nothing is missing, so no timer runs.
  expect(ann.latest('RespTreasureLib').next_regen_time).toBe(0)
  // A find has to be sold before the next search. The timer starts on the way down, when the count
  // falls to 49.
  while (ann.count(mapPiece) > 45) {
    const { artifact } = await ann.ask('ReqTreasureFind', {}, 'RespTreasureFind')
    if (artifact)
      await ann.ask('ReqTreasureArtifactSell', { artifact_id: artifact.artifact_id }, 'RespItemGain')
  }
  const now = Math.floor(Date.now() / 1000)
  // Two waits of 1200 seconds bring 45 pieces to 47. The extra 60 seconds leave room for the time
  // between the timer's start and `now`.
  await ann.command(`timemock ${now + 2 * 1200 + 60}`)
  await expect.poll(() => ann.count(mapPiece)).toBe(47)
  ann.close()
  await ann.command(`timemock ${now + 30 * 3600}`).catch(() => {})
  const back = await TestClient.login(server.url, 'sleeper')
  await back.command(`timemock ${now + 30 * 3600}`)
  // Thirty hours are enough for far more than the three missing pieces, but growth stops at 50 and
  // the timer returns to 0.
  await expect.poll(() => back.count(mapPiece)).toBe(50)
  expect(back.latest('RespTreasureLib').next_regen_time).toBe(0)
})

it('tools level up and are reforged; new ranks, maps and sets need finished quests or finds', async () => {
  const { ann } = await hunter('master')
  const tool = (name: 'ReqTreasureStaffUpgrade' | 'ReqTreasureStaffBreak' | 'ReqTreasureStaffReforgeApply') =>
    ann.ask(name, { staff_id: 1 }, 'RespTreasureStaff')
  await ann.command(`item 1 ${treasureCoin} 100000`)
  await expect(tool('ReqTreasureStaffBreak')).rejects.toThrow('higher levels')
  for (let level = 2; level <= 10; level++)
    expect((await tool('ReqTreasureStaffUpgrade')).staffs[0]!.level).toBe(level)
  await expect(tool('ReqTreasureStaffUpgrade')).rejects.toThrow('no higher')
  // At level 10 the level no longer stands in the way, but the quests of the rank do. The commands
  // below finish them.
  await expect(tool('ReqTreasureStaffBreak')).rejects.toThrow('Not all')
  await ann.command('progress findTreasure 1000')
  await ann.command('progress treasureOrder 1000')
  await ann.command('house 20')
  expect((await tool('ReqTreasureStaffBreak')).staffs).toMatchObject([{ rank: 2, level: 1 }])

  await expect(tool('ReqTreasureStaffReforgeApply')).rejects.toThrow('Nothing to apply')
  await ann.command('item 1 2 1000')
  const reforge = async () => {
    const wanted = { staff_id: 1, use_diamond: 1 }
    return (await ann.ask('ReqTreasureStaffReforge', wanted, 'RespTreasureStaff')).staffs[0]!
  }
  const { attrs, attrs_pending } = await reforge()
  // New attributes stay pending until they are applied. The two pending ones must differ.
  expect(attrs).toEqual([])
  expect(new Set(attrs_pending.map(({ idx }) => idx)).size).toBe(2)
  expect((await tool('ReqTreasureStaffReforgeApply')).staffs).toMatchObject([
    { attrs: attrs_pending, attrs_pending: [] },
  ])
  // Compares with the lower bound of the last, highest band of values.
  const isBest = ({ idx, val }: Attr) =>
    val > tables.sTreasureAttrDataPool.getLine(idx)!.value_show.at(-1)![0]!
  await ann.command('item 1 2 100000')
  let tries = 0
  // `tries` ends as the number of the lucky attempt, or as 101 after 100 failures. Success has to
  // come by attempt 99 to pass the check.
  while (tries++ < 100 && !(await reforge()).attrs_pending.some(isBest));
  expect(tries, 'the best colour comes, too').toBeLessThan(100)

  const open = (map_id: number) => ann.ask('ReqTreasureUnlockMap', { map_id }, 'RespTreasureLib')
  const go = (map_id: number) => ann.ask('ReqTreasureChangeMap', { map_id }, 'RespTreasureLib')
  // Maps open in order: map 3 is refused while map 2 is closed.
  await expect(open(3)).rejects.toThrow('locked')
  await expect(go(2)).rejects.toThrow('locked')
  // Opening a map doesn't move the player there, so `cur_map` stays 1.
  expect(await open(2)).toMatchObject({ unlocked_map: [1, 2], cur_map: 1 })
  await expect(open(2)).rejects.toThrow('already unlocked')
  expect(await go(2)).toMatchObject({ cur_map: 2 })

  const activate = () => ann.ask('ReqTreasureBookActive', { id: 1 }, 'RespTreasureBook')
  await expect(activate()).rejects.toThrow('not complete')
  // Records every treasure as found, which completes the set; the artifacts needn't be in the
  // house.
  await ann.command('treasures')
  expect((await activate()).actived_book).toEqual([1])
  await expect(activate()).rejects.toThrow('already active')
})

it('the rarer an artifact, the stronger it makes a hero of any level, in power and in fights', () => {
  // Kinds above 4 can't be kept in the house and so give no attributes.
  const rows = tables.sTreasureDataPool.getLines().filter(({ treasure_type }) => treasure_type <= 4)
  const byId = (list: readonly MyAttrData[]) => Object.fromEntries(list.map(({ id, value }) => [id, value]))
  const [dodging, crits] = [7, 8].map(id => ({ id, value: 2000 }))
  // Hero level, and the number of artifacts assumed in the house at that level.
  const places = { 14: 1, 40: 8, 65: 24 }
  for (const [level, count] of Object.entries(places)) {
    const hero = [
      ...heroAt(Number(level)).map((value, place) => ({ id: place + 1, value })),
      dodging!,
      crits!,
    ]
    const results = [2, 3, 4, 5, 6].map(quality => {
      const finds = rows.filter(row => row.quality === quality)
      // Spreads the artifacts evenly over all finds of a quality, so that no single treasure
      // decides the result. At level 40, 8 artifacts of 3000 make 24000; among 12 finds, each
      // would get 2000.
      const flawless = (3000 * count) / finds.length
      const house = artifactAttributes(finds.map(({ id }) => ({ tid: id, flawless })))
      const defender = { attributes: byId(sumAttributes(hero, house)) }
      // The bare hero attacks the same hero with the house's attributes. Seeds 0 to 499 are the
      // same for each quality, so the qualities meet equal dice.
      const fights = Array.from({ length: 500 }, (_, seed) =>
        computeFight({ battle: 0, attacker: { attributes: byId(hero) }, defender, dice: { seed } }),
      )
      return { power: powerOf(byId(house)), wins: fights.filter(({ isWon }) => !isWon).length }
    })
    for (const name of ['power', 'wins'] as const) {
      const values = results.map(result => result[name])
      // Holds only if the values rise strictly: the set drops equal ones, so 3, 5, 5 would be
      // compared with 3, 5 and fail.
      expect(values, `${name} at level ${level}`).toEqual([...new Set(values)].sort((a, b) => a - b))
    }
  }
})
