/*
 * Runs the gem feature through a real test server and judges it by the messages a client receives,
 * not by server state. One server serves all three tests, and each test logs in under a name of
 * its own, so their players share no gems. `gemsOf` replays the received messages into the
 * client's current collection, and `levels` and `stored` read from such messages too. The tests go
 * from shop and board to composing, where later expectations depend on what earlier requests used
 * up.
 */
import { afterAll, expect, it } from 'vitest'
import type { Gem } from '#gen/proto'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [dust, shard] = [25, 27]
/** The gems that the client has: `RespGem` adds or replaces them, composing removes them. */
function gemsOf(ann: TestClient): Gem[] {
  // A `Map` keeps insertion order, so gems come out in the order of their arrival. The composing
  // test relies on this when it names its gems by position.
  const gems = new Map<number, Gem>()
  for (const { name, message } of ann.received) {
    if (name === 'RespGem') for (const gem of (message as { gems: Gem[] }).gems) gems.set(gem.id, gem)
    if (name === 'RespGemCompose') for (const id of (message as { dels: number[] }).dels) gems.delete(id)
  }
  return [...gems.values()]
}
/**
 * The level is in the hundreds of `conf_id`: 101 gives Math.floor(1.01) = 1.
 */
const levels = (ann: TestClient) => gemsOf(ann).map(({ conf_id }) => Math.floor(conf_id / 100))
/**
 * An answer to a change carries just the changed scheme, so this works after a change to scheme 1
 * or after a login, which sends them all.
 */
const stored = (ann: TestClient) => ann.latest('RespGemScheme').schemes.find(({ id }) => id === 1)!

it('a bag becomes a gem at once, needs room for it, and a drawing is sold only once', async () => {
  const ann = await TestClient.login(server.url, 'bags')
  await ann.command('unlock')
  await ann.command(`item 1 ${dust} 100000`)
  const buy = (id: number, num = 1) => ann.ask('ReqStoreBuy', { id, num }, 'RespStoreBuy')
  const from = ann.received.length
  await buy(601, 3)
  const names = ann.received.slice(from).map(({ name }) => name)
  expect(names).toContain('RespGem')
  expect(names, 'gems have a window of their own').not.toContain('RespItemGain')
  expect(levels(ann)).toEqual([1, 1, 1])
  for (const { shape } of gemsOf(ann)) expect(shape.every(cell => cell >= 0 && cell <= 4)).toBe(true)
  // Three gems are there already: 3 + 198 = 201 is too many, while 3 + 197 = 200 just fits. After
  // that, even one more bag is refused.
  await expect(buy(601, 198)).rejects.toThrow('refused with 158')
  await buy(601, 197)
  await expect(buy(601)).rejects.toThrow('refused with 158')
  await ann.command('item 11 101 1')
  expect(gemsOf(ann), 'from elsewhere they always come').toHaveLength(201)

  await ann.command(`item 1 ${shard} 1000`)
  await buy(702)
  expect(ann.latest('RespGemDrawing')).toMatchObject({ reason: 1, drawing: [2] })
  const shards = ann.count(shard)
  // Drawing 2 is known from the purchase, so this one turns into its shop price of 60 shards.
  await ann.command('item 12 2 1')
  expect(ann.count(shard), 'the price in place of a second one').toBe(shards + 60)
  // The shop's check looks at the drawings a player has, wherever they came from, so one from a
  // command blocks the purchase as well.
  await ann.command('item 12 3 1')
  await expect(buy(703)).rejects.toThrow('refused with 159')
})

it('only gems that fit can be set, the answer contains the stored board, and it adds attributes', async () => {
  const ann = await TestClient.login(server.url, 'board')
  await ann.command('unlock')
  const set = (...info: [slot: number, gem: number][]) =>
    ann.ask(
      'ReqGemSchemeModify',
      { id: 1, info: info.map(([slot, gem]) => ({ slot, gem })) },
      'RespGemScheme',
    )
  // Each of these gems covers two cells side by side.
  await ann.command('item 11 101 2')
  const [first, second] = gemsOf(ann).map(({ id }) => id) as [number, number]
  const hp = () => ann.latest('RespRoleAttr').attr.find(({ idx }) => idx === 1)!.val
  const before = hp()
  // The gems cover cells 0 and 1, and cells 2 and 3, hence the factor of four in the expected
  // health.
  await set([0, first], [2, second])
  expect(stored(ann).info).toEqual([
    { slot: 0, gem: first },
    { slot: 2, gem: second },
  ])
  const [, , perCell] = tables.sGemDrawingDataPool.getLine(1)!.base_effect[0]!
  expect(hp()).toBe(before + 4 * perCell!)
  // In turn: an overlap in cell 1, one gem used twice, a gem that doesn't fit at slot 4, and a gem
  // the player doesn't have.
  for (const wrong of [
    [
      [0, first],
      [1, second],
    ],
    [
      [0, first],
      [2, first],
    ],
    [[4, first]],
    [[0, 12345]],
  ] as [number, number][][]) {
    // A board that doesn't fit is not refused with an error. The answer is the old board, so this
    // request resolves and the two gems are still there.
    await set(...wrong)
    expect(stored(ann).info, JSON.stringify(wrong)).toHaveLength(2)
  }

  const ask = (name: 'ReqGemDrawingModify', drawing: number) =>
    ann.ask(name, { id: 1, drawing }, 'RespGemScheme')
  await ask('ReqGemDrawingModify', 3)
  expect(stored(ann).drawing, 'not his').toBe(1)
  await ann.ask('ReqGemSchemeRename', { id: 1, nickname: '  一二三四五六七八九 ' }, 'RespGemScheme')
  expect(stored(ann).nickname).toBe('一二三四五六七八')
  // Scheme 2 is empty, so health falls back to its value without gems, though scheme 1 keeps its
  // two.
  await ann.ask('ReqGemSchemeDefault', { id: 2 }, 'RespGemScheme')
  expect(hp(), 'only the scheme in use counts').toBe(before)
  const again = await TestClient.login(server.url, 'board')
  expect(again.latest('RespGemScheme')).toMatchObject({ reason: 0, def_scheme: 2 })
  expect(stored(again).info).toHaveLength(2)
})

it('three free gems of a level become a better one, or one of them is lost', async () => {
  const ann = await TestClient.login(server.url, 'compose')
  await ann.command('unlock')
  await ann.command('gem 1 5')
  await ann.command('gem 2 30')
  const ids = () => gemsOf(ann).map(({ id }) => id)
  const compose = (...ids: number[]) => ann.ask('ReqGemCompose', { level: 1, ids }, 'RespGemCompose')
  // By order of arrival, `a` to `e` have level 1, and `f` is the first of level 2.
  const [a, b, c, d, e, f] = ids() as [number, number, number, number, number, number]
  // Scheme 3 is not the active one, yet its gem counts as set and can't be composed.
  await ann.ask('ReqGemSchemeModify', { id: 3, info: [{ slot: 0, gem: a }] }, 'RespGemScheme')
  await expect(compose(a, b, c)).rejects.toThrow('refused with 153')
  await expect(compose(d, b, f)).rejects.toThrow('refused with 154')
  // The repeated id matches one gem, so just two are found.
  await expect(compose(b, b, c)).rejects.toThrow('refused with 152')
  expect(await compose(b, c, d), 'always works with the first level').toMatchObject({
    result: 1,
    dels: [b, c, d],
  })
  expect(ids()).toContain(e)

  // The 30 gems from the command and the one just won make 31, so there are ten tries and one gem
  // is left over. With four successes, 4 * 3 + 6 = 18 gems would go.
  const before = levels(ann).filter(level => level === 2).length
  const { id: won, dels } = await ann.ask('ReqGemComposeAuto', { level: 2 }, 'RespGemCompose')
  const tries = Math.floor(before / 3)
  expect(won.length).toBeGreaterThan(0)
  expect(dels.length).toBe(3 * won.length + (tries - won.length))
  expect(levels(ann).filter(level => level === 3)).toHaveLength(won.length)
  // Of level 1, `a` is set and just `e` is free, which is too few for a try.
  await expect(ann.ask('ReqGemComposeAuto', { level: 1 }, 'RespGemCompose')).rejects.toThrow(
    'refused with 341',
  )
  await expect(ann.ask('ReqGemComposeAuto', { level: 4 }, 'RespGemCompose')).rejects.toThrow('out of bounds')
})
