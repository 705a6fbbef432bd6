/*
 * Plays the digging event through real clients: emptying a layer, moving on, the score, and the
 * bosses that a dig can wake. Chance is kept out with the command `digboss`, which fixes the dig
 * that wakes a boss, so that costs and messages can be compared exactly.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { tables } from '../tables'
import { goToWeekAfter, startTestServer, TestClient } from '../testing'

goToWeekAfter('dig')
const server = await startTestServer()
afterAll(() => server.close())

const { YONGQIZHI: courage, BONECOIN: coins } = ResType
const places = [0, 1, 2, 3, 4, 5]

async function enter(account: string, ...commands: string[]) {
  const player = await TestClient.login(server.url, account)
  for (const command of ['unlock', 'digevent', `item 1 ${courage} 1000`, ...commands])
    await player.command(command)
  return player
}

const dig = (player: TestClient, level: number) => player.ask('ReqDigDig', { level }, 'RespDigDig')

it('each find of a layer is dug up once, then the player can enter the next layer', async () => {
  // No boss wakes during the few digs of this test, as its spoils would add courage and spoil the
  // count below.
  const ann = await enter('digger', 'digboss 100')
  expect(ann.latest('RespDigLevel')).toEqual({ level: 1, slots: places })
  const { cost, show_box, reward } = tables.sCavingDataPool.getLine(1)!
  const finds = [...show_box, ...reward]
  const before = ann.count(courage)
  let left = places
  while (left.length) {
    const { level, reward_slot, slots } = await dig(ann, 1)
    // If a place came up twice, `left` would keep its length and differ from the server's `slots`.
    left = left.filter(place => place !== reward_slot)
    expect([level, slots]).toEqual([1, left])
    const { op, items } = await ann.next('RespItemGain')
    // Places count through `show_box` first and then `reward`, as on the server.
    const { itemclazz: clazz, itemid: id, count: num } = finds[reward_slot]!
    expect([op, items]).toEqual([81, [{ clazz, id, num }]])
  }
  expect(before - ann.count(courage)).toBe(6 * cost)
  await expect(dig(ann, 1)).rejects.toThrow('refused with 245')
  // From layer 1 only layers 1 and 2 can be asked for, so 0 and 3 are both out of reach.
  for (const level of [0, 3]) await expect(dig(ann, level)).rejects.toThrow('refused')
  expect(await dig(ann, 2)).toMatchObject({ level: 2 })
  await expect(dig(ann, 1)).rejects.toThrow('refused')

  const { uid } = ann.latest('RespRole')
  const { my_rank } = await ann.ask('ReqDigRank', {}, 'RespDigRank')
  // Six digs on the first layer and one on the second, at the same cost.
  expect([my_rank!.player!.uid, my_rank!.score]).toEqual([uid, 7 * cost])
  const back = await TestClient.login(server.url, 'digger')
  expect(back.latest('RespDigLevel')).toMatchObject({ level: 2, slots: expect.any(Array) })

  await back.command('diglayer 240')
  expect(await dig(back, 240)).toMatchObject({ level: 240 })
  // Layer 241 would be the next one, but the table has no row for it.
  await expect(dig(back, 241)).rejects.toThrow('refused')
})

it("a dig may wake a boss for the player's level, who is fought after the find and pays only when beaten", async () => {
  const strong = [1, 2, 4].map(id => `attr ${id} 10000000`)
  // Level 66 is exactly the limit for battle 14, while battle 15 needs 81. The very first dig
  // wakes the boss.
  const ann = await enter('brave', 'level 66', ...strong, 'digboss 1')
  const held = [courage, coins].map(id => ann.count(id))
  await dig(ann, 1)
  const names = ann.received.slice(-8).map(({ name }) => name)
  expect(names.indexOf('RespDigDig')).toBeLessThan(names.indexOf('RespItemGain'))
  const { battle_id, result } = await ann.next('RespFight')
  expect([battle_id, result!.win, result!.items]).toEqual([
    14,
    1,
    [
      { clazz: 1, id: coins, num: 2 },
      { clazz: 1, id: courage, num: 50 },
    ],
  ])
  // The dig costs 20 and the spoils return 50.
  expect(ann.count(courage)).toBe(held[0]! - 20 + 50)

  // At level 81 the strongest boss comes, and without the raised attributes the hero loses. Only
  // the cost of the dig is gone.
  const ben = await enter('weak', 'level 81', 'attrreset', 'digboss 1')
  await dig(ben, 1)
  expect((await ben.next('RespFight')).result).toMatchObject({ win: 0, items: [] })
  expect(ben.count(courage)).toBe(1000 - 20)
})
