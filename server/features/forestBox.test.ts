/*
 * A single test client goes through the life of a set of boxes: locked, waiting for choices,
 * opened one by one, refilled, and replaced by a new set. The steps share one player and one
 * server, so their order matters: each expectation builds on the keys, choices and openings before
 * it.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { dayEnd, weekAt, weekOf, weekSeconds } from '../clock'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * These boxes have no fixed reward, so opening any box is refused until all four have a choice.
 */
const choices = [3, 6, 9, 12]
/**
 * The price depends on how many boxes are already open, not on which one is drawn. A full round
 * costs 45 keys, so the 100 keys given below pay for two.
 */
const prices = [0, 1, 1, 2, 2, 3, 3, 4, 5, 6, 8, 10]
const keys = ResType.FORESTKEY

const choose = (player: TestClient, id: number, index: number) =>
  player.ask('ReqForestBoxSetup', { option: { id, index } }, 'RespForestBoxData')
const open = (player: TestClient) => player.ask('ReqForestBox', {}, 'RespForestBox')
const reset = (player: TestClient) => player.ask('ReqForestBoxReset', {}, 'RespForestBoxData')

it('each of twelve boxes opens once, all can be refilled once, and new ones come after four weeks', async () => {
  const ann = await TestClient.login(server.url, 'ann')
  // The set number is still 0 before the feature is unlocked, so login sends nothing.
  expect(ann.received.some(({ name }) => name === 'RespForestBoxData')).toBe(false)
  await expect(open(ann)).rejects.toThrow('refused with 5')
  await ann.command('unlock')
  const empty = { options: [], drawed_id: [], reset_num: 0 }
  expect(ann.latest('RespForestBoxData')).toEqual(empty)

  await expect(open(ann)).rejects.toThrow('refused with 332')
  for (const [id, index] of [
    [1, 0],
    [3, 3],
    [3, -1],
  ] as const)
    await expect(choose(ann, id, index)).rejects.toThrow('refused')
  for (const id of choices) await choose(ann, id, 1)
  await expect(choose(ann, 3, 0)).rejects.toThrow('refused')

  await open(ann)
  await expect(open(ann)).rejects.toThrow('refused with 161')
  await ann.command(`item 1 ${keys} 100`)
  const drawn = new Set([ann.latest('RespForestBox').id])
  for (const price of prices.slice(1)) {
    await expect(reset(ann)).rejects.toThrow('refused')
    const before = ann.count(keys)
    drawn.add((await open(ann)).id)
    expect([(await ann.next('RespItemGain')).op, before - ann.count(keys)]).toEqual([90, price])
  }
  // Twelve draws with twelve different ids show that an open box is not drawn again.
  expect(drawn.size).toBe(12)
  await expect(open(ann)).rejects.toThrow('refused with 331')

  expect(await reset(ann)).toEqual({ ...empty, reset_num: 1 })
  for (const id of choices) await choose(ann, id, 0)
  for (const _ of prices) await open(ann)
  await expect(reset(ann)).rejects.toThrow('refused')

  const now = Date.now() / 1000
  // Sets change when the week number is divisible by four. In week 10, 10 % 4 is 2, so the next
  // set comes two weeks after the start of this week.
  const next = weekAt(now).start + (4 - (weekOf(dayEnd({ now })) % 4)) * weekSeconds
  await ann.command(`timemock ${next - 60}`)
  expect(ann.latest('RespForestBoxData').reset_num).toBe(1)
  await ann.command(`timemock ${next + 5}`)
  expect(await ann.next('RespForestBoxData')).toEqual(empty)
})
