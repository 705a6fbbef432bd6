/*
 * Checks knighthood, keys and the gifts for opened functions against one running server. Each test
 * logs in a new player and uses commands to reach the needed level or progress, then sends
 * requests as a client would. The steps build on each other, so their order matters: most refusals
 * are checked just before or after the step that changes the outcome.
 */
import { afterAll, expect, it } from 'vitest'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

it('finished tasks allow one promotion, which adds power and a title, and the salary is paid once a day', async () => {
  const ann = await TestClient.login(server.url, 'squire')
  await expect(ann.ask('ReqKnightDailyReward', {}, 'RespItemGain')).rejects.toThrow('locked')
  await ann.command('level 12')
  // Reaching the level is enough: the first rank and its title come without a request.
  expect(ann.latest('RespRole').knight_level).toBe(1)
  expect(ann.latest('RespTitle').titles.map(({ id }) => id)).toEqual([1])
  await ann.ask('ReqKnightDailyReward', {}, 'RespItemGain')
  await expect(ann.ask('ReqKnightDailyReward', {}, 'RespItemGain')).rejects.toThrow('has been paid')

  const promote = (cur_level: number) => ann.ask('ReqKnightUpgrade', { cur_level }, 'RespRole')
  await expect(promote(1)).rejects.toThrow('Not all')
  const power = ann.latest('RespBattle').battle
  for (const command of ['level 14', 'progress summon 200', 'progress fightArena 8'])
    await ann.command(command)
  expect((await promote(1)).knight_level).toBe(2)
  // The request names the rank it starts from, so repeating it after the promotion can't raise the
  // hero twice.
  await expect(promote(1)).rejects.toThrow('No promotion')
  await expect(promote(2)).rejects.toThrow('Not all')
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
})

it('keys are bought in order, and grow with each summon', async () => {
  const ann = await TestClient.login(server.url, 'keeper of keys')
  await ann.command('unlock')
  const buy = (id: number) => ann.ask('ReqStorePay', { id }, 'RespZarnuKey')
  const activate = (group: number) => ann.ask('ReqZarnuKeyActive', { group }, 'RespZarnuKey')
  // The second key can't be bought before the first one has grown; at level 10 the same purchase
  // works.
  await expect(buy(2103)).rejects.toThrow('No senior key')
  expect((await buy(2102)).data).toEqual([{ group: 1, level: 1 }])
  await expect(activate(1)).rejects.toThrow('not grown')
  await ann.command('item 1 4 100')
  await ann.ask('ReqSummonGateSummon', { num: 1 }, 'RespZarnuKeyCount')
  expect(ann.latest('RespZarnuKeyCount')).toEqual({ group: 1, num: 1 })
  await ann.command('key 1 9')
  await expect(activate(1)).rejects.toThrow('not grown')
  await ann.command('key 1 10')
  await expect(activate(1)).rejects.toThrow('not grown')
  expect((await buy(2103)).data).toEqual([
    { group: 1, level: 10 },
    { group: 2, level: 1 },
  ])
  // Summons now count for the second key, starting from 0.
  expect(ann.latest('RespZarnuKeyCount')).toEqual({ group: 2, num: 0 })
})

it('a function gives its gift once, when it is open', async () => {
  const ann = await TestClient.login(server.url, 'traveller')
  await ann.command('level 13')
  const claim = (func_id: number) => ann.ask('ReqFuncReward', { func_id }, 'RespFuncReward')
  await expect(claim(19)).rejects.toThrow('no gift')
  await ann.command('unlock')
  expect((await claim(19)).dealed).toEqual([19])
  // A gift already claimed and functions without one to claim are refused with the same text.
  for (const id of [19, 9, 999]) await expect(claim(id)).rejects.toThrow('no gift')
})
