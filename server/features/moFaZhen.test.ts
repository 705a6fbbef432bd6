import { afterAll, expect, it } from 'vitest'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

it('rises by paid steps and then in its own time, which hourglasses shorten', async () => {
  const ann = await TestClient.login(server.url, 'circle')
  const raise = () => ann.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')
  const speedUp = (item: number, num: number) =>
    ann.ask('ReqSummonGateUpgradeSpeed', { item, num }, 'RespSummonGate')
  await expect(raise()).rejects.toThrow('Not enough')
  await ann.command('item 1 1 1000000')
  await ann.command('item 1 16 10')
  await expect(speedUp(16, 1)).rejects.toThrow('refused')
  for (const exp of [1, 2, 3]) expect(await raise()).toMatchObject({ level: 1, exp, next_exp_time: 0 })
  expect(ann.count(1)).toBe(1000000 - 3 * 300)
  const { next_exp_time } = await raise()
  expect(next_exp_time).toBeGreaterThan(Date.now() / 1000 + 50)
  expect(ann.count(1)).toBe(1000000 - 3 * 300)
  await expect(raise()).rejects.toThrow('on its way')
  await expect(speedUp(16, 2)).rejects.toThrow('out of bounds')
  await expect(speedUp(2, 1)).rejects.toThrow('shortens nothing')
  expect(await speedUp(16, 1)).toMatchObject({ level: 2, exp: 0, next_exp_time: 0 })
  expect(ann.count(16)).toBe(9)

  // It goes on while the player is away.
  for (let step = 0; step < 5; step++) await raise()
  expect(ann.latest('RespSummonGate').next_exp_time).toBeGreaterThan(0)
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 3600}`)
  const back = await TestClient.login(server.url, 'circle')
  expect(back.latest('RespSummonGate')).toMatchObject({ level: 3, exp: 0, next_exp_time: 0 })

  await back.command('circle 30')
  await expect(back.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')).rejects.toThrow('no higher')
})
