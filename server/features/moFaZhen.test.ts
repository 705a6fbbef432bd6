/*
 * Checks the summoning circle through test clients: first how it levels up, then what happens to
 * the pieces it yields. A level takes several paid steps, then one more request that starts a
 * wait. Summoned or received pieces stay in a waiting list until they are worn or sold, and
 * nothing new can be summoned before the list is empty. The second test therefore runs in a fixed
 * order, and sells everything before its last summon.
 */
import { afterAll, expect, it } from 'vitest'
import type { SummonEquip } from '#gen/proto'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

it('the circle levels up after paid steps and a wait, which hourglasses shorten', async () => {
  const ann = await TestClient.login(server.url, 'circle')
  const raise = () => ann.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')
  const speedUp = (item: number, num: number) =>
    ann.ask('ReqSummonGateUpgradeSpeed', { item, num }, 'RespSummonGate')
  await expect(raise()).rejects.toThrow('locked')
  await ann.command('unlock')
  // The circle is open now, but the player has no gold yet, as the exact count further down
  // confirms.
  await expect(raise()).rejects.toThrow('refused')
  await ann.command('item 1 1 1000000')
  await ann.command('item 1 16 10')
  // There is no wait to shorten yet.
  await expect(speedUp(16, 1)).rejects.toThrow('refused')
  for (const exp of [1, 2, 3]) expect(await raise()).toMatchObject({ level: 1, exp, next_exp_time: 0 })
  expect(ann.count(1)).toBe(1000000 - 3 * 300)
  // The fourth request pays nothing. It only starts the wait, so the gold below is the same as
  // after three steps.
  const { next_exp_time } = await raise()
  expect(next_exp_time).toBeGreaterThan(Date.now() / 1000 + 50)
  expect(ann.count(1)).toBe(1000000 - 3 * 300)
  await expect(raise()).rejects.toThrow('already begun')
  await expect(speedUp(16, 0)).rejects.toThrow('out of bounds')
  await expect(speedUp(2, 1)).rejects.toThrow("can't shorten")
  // One hourglass is enough, so the other two are kept.
  expect(await speedUp(16, 3)).toMatchObject({ level: 2, exp: 0, next_exp_time: 0 })
  expect(ann.count(16)).toBe(9)

  // The wait goes on while the player is away.
  for (let step = 0; step < 5; step++) await raise()
  expect(ann.latest('RespSummonGate').next_exp_time).toBeGreaterThan(0)
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 3600}`)
  const back = await TestClient.login(server.url, 'circle')
  expect(back.latest('RespSummonGate')).toMatchObject({ level: 3, exp: 0, next_exp_time: 0 })

  // The table has one row per level, so its length is the highest level. The command also clears
  // the wait, which would otherwise be a reason to refuse.
  await back.command(`circle ${tables.sServitorMagicCircleDataPool.getLines().length}`)
  await expect(back.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')).rejects.toThrow('no higher')
})

it('a summoned piece can be equipped or sold once, and waits until the player has decided', async () => {
  const ann = await TestClient.login(server.url, 'summons')
  const summon = (num: number, is_auto = 0) =>
    ann.ask('ReqSummonGateSummon', { num, is_auto }, 'RespEquipGain')
  const wear = (equip_id: number) => ann.ask('ReqSummonGateSummonReplace', { equip_id }, 'RespEquipGain')
  const sell = (...equip_id: number[]) => ann.ask('ReqSummonGateSummonSell', { equip_id }, 'RespEquipGain')
  // The first piece is always a hat. With a fixed seed, it is the same in each run.
  await ann.command('seed 40')
  await expect(summon(2)).rejects.toThrow('out of bounds')
  // Even auto-summon is limited to one piece at level 1. Both refusals come before the cost is
  // taken, so only the summon below is paid for.
  await expect(summon(2, 1)).rejects.toThrow('out of bounds')
  expect((await summon(1)).equip).toMatchObject([{ is_summon: 1, is_auto: 0, is_replace: 0 }])
  expect(ann.count(4)).toBe(59)
  await expect(summon(1)).rejects.toThrow('wait for a decision')
  const [{ equip: first, battle_if_used }] = ann.latest('RespEquipGain').equip as [SummonEquip]
  // Has to be read before the piece is worn, as the gain promised in `battle_if_used` is compared
  // with the real one.
  const power = ann.latest('RespBattle').battle
  await wear(first!.id)
  // The slot was free, so no old piece came back, and the worn one has left the waiting list.
  await expect(sell(first!.id)).rejects.toThrow('wait for a decision')
  expect(ann.latest('RespBattle').battle).toBe(power + battle_if_used)

  // This piece is a weapon, so it replaces the hero's first one.
  await ann.command('item 9 1 1')
  const waiting = ann.latest('RespEquipGain').equip
  // Received pieces are added at the end of the list, while a piece that was taken off goes to the
  // front, where `old` is read.
  const { id } = waiting.at(-1)!.equip!
  const [old] = (await wear(id)).equip
  expect(old).toMatchObject({ equip: { equipId: 101 }, is_summon: 1, is_replace: 1 })
  // Putting the old weapon back on would cost power.
  expect(old!.battle_if_used).toBeLessThan(0)
  const back = await TestClient.login(server.url, 'summons')
  const kept = back.latest('RespEquipGain').equip
  expect(kept.map(({ equip }) => equip!.id)).toContain(old!.equip!.id)
  // Logging in again clears both flags, but the piece itself still waits.
  expect(kept.filter(({ is_summon, is_replace }) => is_summon || is_replace)).toEqual([])
  expect(back.latest('RespEquip').equip).toContainEqual(
    expect.objectContaining({ equip: expect.objectContaining({ id }) }),
  )

  const gold = back.count(1)
  const ids = back.latest('RespEquipGain').equip.map(({ equip }) => equip!.id)
  const offer = (equip_id: number[]) => back.ask('ReqSummonGateSummonSell', { equip_id }, 'RespEquipGain')
  // One bad id refuses the whole sale and removes nothing, so all the pieces can still be sold
  // below.
  await expect(offer([ids[0]!, ids[0]!])).rejects.toThrow('wait for a decision')
  await expect(offer([])).rejects.toThrow('wait for a decision')
  expect(await offer(ids)).toEqual({ equip: [] })
  expect(back.count(1)).toBeGreaterThan(gold)
  expect(back.latest('RespItemGain')).toMatchObject({ op: 45 })

  // At this level the circle allows ten pieces at once.
  await back.command('circle 12')
  await back.command('seed 5')
  const { equip } = await back.ask('ReqSummonGateSummon', { num: 10, is_auto: 1 }, 'RespEquipGain')
  expect(equip).toHaveLength(10)
  for (const { equip: piece } of equip) {
    // Qualities 1 and 2 have no random attribute, 3 and 4 have one, and those from 5 up have two.
    const extras = piece!.quality < 3 ? 0 : piece!.quality < 5 ? 1 : 2
    expect(piece!.random_attr).toHaveLength(extras)
  }
})
