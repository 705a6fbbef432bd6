/*
 * Drives the wing requests through a test client and checks the answers, their order and what was
 * paid. The cases share one server, but each logs in an account of its own, so items and levels
 * don't mix. The first case needs locked wings; the others start with `flier`, which unlocks them
 * and hands out gold. Commands then put the player right before the point of interest, so that few
 * steps are needed.
 */
import { afterAll, expect, it } from 'vitest'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [gold, diamond, fire, phoenix, stone] = [1, 2, 6, 7, 8]
const skinClass = 16

/**
 * The commands run one after another, with `unlock` first, as wing requests are refused until
 * then.
 */
async function flier(account: string, ...commands: string[]) {
  const ann = await TestClient.login(server.url, account)
  for (const command of ['unlock', `item 1 ${gold} 1000000`, ...commands]) await ann.command(command)
  return {
    ann,
    step: () => ann.ask('ReqWingUpgrade', {}, 'RespWing'),
    /** The names of all messages that answer a request. */
    async namesOf(request: () => Promise<unknown>) {
      const before = ann.received.length
      await request()
      return ann.received.slice(before).map(({ name }) => name)
    },
  }
}

it('locked wings give no attributes, but the client still gets their state', async () => {
  const ann = await TestClient.login(server.url, 'chick')
  expect(ann.latest('RespWing')).toEqual({ level: 1, exp: 0, skin: 0, inject: [0, 0, 0, 0, 0, 0] })
  expect(ann.latest('RespWingSkins').skin).toEqual([])
  await expect(ann.ask('ReqWingUpgrade', {}, 'RespWing')).rejects.toThrow('locked')
  await expect(ann.ask('ReqWingInject', { index: 0 }, 'RespWing')).rejects.toThrow('locked')
  const { uid } = ann.latest('RespRole')
  const seen = () => ann.ask('ReqQueryRole', { uid }, 'RespQueryRole')
  // The viewer gets level 0 and skin -1 although the player's own state says level 1 and skin 0:
  // `look` returns nothing for locked wings.
  expect((await seen()).skin).toMatchObject({ wing_level: 0, wing_skin: -1 })
  const power = ann.latest('RespBattle').battle
  await ann.command('unlock')
  const { skin, offline_data } = await seen()
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  expect(skin).toMatchObject({ wing_level: 1, wing_skin: 0 })
  expect(offline_data.find(({ offline_type }) => offline_type === 6)).toMatchObject({ params: [1, 0] })
})

it('steps lead to the end of a rank, and the next rank has a price of its own', async () => {
  const { ann, step, namesOf } = await flier('flier', `item 1 ${fire} 1000`)
  expect((await namesOf(step)).slice(0, 3)).toEqual(['RespCoin', 'RespWingExpAdd', 'RespWing'])
  expect([ann.count(gold), ann.count(fire)]).toEqual([1_000_000 - 30, 999])

  // Surplus experience counts for the next level.
  await ann.command('wing 1 39')
  // A level takes 40 experience. From 39, a gain of 4 makes 43, so level 2 starts with 3, which is
  // the gain minus 1.
  const next = await step()
  expect(next).toMatchObject({ level: 2, exp: ann.latest('RespWingExpAdd').exp_add - 1 })
  await ann.command('wing 10 39')
  // Level 10 ends a rank, so the experience stops at 40 whatever the gain was.
  expect(await step()).toMatchObject({ level: 10, exp: 40 })
  const before = ann.count(fire)
  await expect(step()).rejects.toThrow('161')
  await ann.command(`item 1 ${phoenix} 8`)
  // Waits for `RespWingUpgrade`, the last of the three messages, so that the slice contains them
  // all.
  const names = await namesOf(() => ann.ask('ReqWingUpgrade', {}, 'RespWingUpgrade'))
  expect(names.slice(0, 3)).toEqual(['RespCoin', 'RespWing', 'RespWingUpgrade'])
  expect(ann.latest('RespWing')).toMatchObject({ level: 11, exp: 0 })
  expect(ann.latest('RespWingUpgrade').rank_new).toBe(2)
  expect([ann.count(phoenix), ann.count(fire)]).toEqual([0, before])

  await ann.command('wing 119 39')
  await ann.command(`item 1 ${gold} 5000000`)
  expect(await step()).toMatchObject({ level: 120 })
  await expect(step()).rejects.toThrow('fully grown')
})

it('a failed enchantment costs its price, but no level', async () => {
  const { ann } = await flier('enchanter', `item 1 ${stone} 200`)
  const attempt = (index: number) => ann.ask('ReqWingInject', { index }, 'RespWing')
  let level = 0
  const results = new Set<number>()
  // Success is a matter of chance, so this goes on until both outcomes, 0 and 1, have been seen.
  while (results.size < 2) {
    const { inject } = await attempt(2)
    const { success, ...result } = ann.latest('RespWingInject')
    results.add(success)
    level += success
    expect([inject, result]).toEqual([[0, 0, level, 0, 0, 0], { index: 2, level }])
  }
  // At least one attempt has failed and was still paid for, so more stones are gone than levels
  // were won.
  expect(ann.count(stone)).toBeLessThan(200 - level)
  for (const index of [-1, 6]) await expect(attempt(index)).rejects.toThrow('out of bounds')
})

it('a skin can be bought once, and a duplicate is paid out', async () => {
  const { ann } = await flier('collector', `item 1 ${diamond} 1000`)
  const buy = (skin: number) => ann.ask('ReqWingBuySkin', { skin }, 'RespWingBuySkin')
  const wear = (skin: number) => ann.ask('ReqWingChangeSkin', { skin }, 'RespWing')
  await expect(wear(1)).rejects.toThrow('No skin')
  await expect(buy(0)).rejects.toThrow('not for sale')
  // This skin has a price, but the player can't pay it.
  await expect(buy(11)).rejects.toThrow('161')
  const before = ann.count(diamond)
  await buy(1)
  expect(ann.count(diamond)).toBe(before - 600)
  await expect(buy(1)).rejects.toThrow('not for sale')
  expect((await wear(1)).skin).toBe(1)

  await ann.command(`item ${skinClass} 3 2`)
  // Of the two copies, the first becomes the skin and the second is paid out.
  expect(ann.latest('RespWingSkins').skin).toEqual([1, 3])
  expect(ann.latest('RespItemGain').items).toEqual([
    { clazz: skinClass, id: 3, num: 1 },
    { clazz: 1, id: diamond, num: 1200 },
  ])
  const back = await TestClient.login(server.url, 'collector')
  expect([back.latest('RespWing').skin, back.latest('RespWingSkins').skin]).toEqual([1, [1, 3]])
  // Skin 0 can be worn although it isn't in the list of owned skins.
  expect((await back.ask('ReqWingChangeSkin', { skin: 0 }, 'RespWing')).skin).toBe(0)
})
