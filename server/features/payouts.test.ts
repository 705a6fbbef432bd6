/*
 * Checks that payouts reach each player once, across absences, a killed server and a damaged file.
 * Each test has its own data folder, and a restart is a new `World` on the same folder. Timers are
 * faked, so queued payments happen only when a test advances them.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clock } from '../clock'
import { Files } from '../files'
import { addCounts, countOf } from '../items'
import type { Player } from '../player'
import { enter } from '../testing'
import { World } from '../world'
import { payout, payouts } from './payouts'

const gold = 1
/**
 * Registered once for the whole file, as a second payout with the same name would throw.
 */
const prizes = payout<{ prize: number }>('test', (player, { prize }) =>
  addCounts(player, [{ id: gold, num: prize }]),
)

let data: string
let world: World
const start = () => new World([clock, payouts], new Files(data), true)

beforeEach(() => {
  vi.useFakeTimers()
  data = mkdtempSync(join(tmpdir(), 'players-'))
  world = start()
})
afterEach(() => {
  vi.useRealTimers()
  rmSync(data, { recursive: true, force: true })
})

const settle = (players: Player[], prize: number) => {
  const realm = world.realm(1)
  const rows = players.map(({ uid }) => ({ uid, prize }))
  realm.run(() => prizes(realm, rows))
}

it('pays online players in turn and absent ones when they return, each once, even if the server was killed', () => {
  const names = ['ann', 'ben', 'cid', 'dan']
  const players = names.map(name => enter(world, name))
  world.leave(players[3]!)
  settle(players, 10)
  expect(players.map(player => countOf(player, gold))).toEqual([0, 0, 0, 0])
  vi.advanceTimersByTime(60)
  // The first payment comes at once and the second 50 ms later. The third would need about 100 ms.
  expect(players.map(player => countOf(player, gold))).toEqual([10, 10, 0, 0])
  expect(countOf(enter(world, 'cid'), gold), 'he comes anew before his turn').toBe(10)

  // The server is killed: nothing closes the world.
  vi.clearAllTimers()
  world = start()
  // Eve starts with the current count, so she isn't owed the earlier 10 and ends with 5.
  const late = enter(world, 'eve')
  settle([...players, late], 5)
  vi.advanceTimersByTime(1000)
  // The second round shows that coming back again pays nothing more.
  for (const _ of [1, 2]) {
    const back = names.map(name => enter(world, name))
    vi.advanceTimersByTime(1000)
    expect([...back, late].map(player => countOf(player, gold))).toEqual([15, 15, 15, 15, 5])
  }
})

it('payouts go on after their saved count was lost', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const ann = enter(world, 'ann')
  for (const prize of [1, 2]) settle([ann], prize)
  vi.advanceTimersByTime(1000)
  world.close()
  writeFileSync(join(data, 'servers', '1', 'payouts.json'), '{"counts":')

  world = start()
  const back = enter(world, 'ann')
  for (const prize of [10, 20, 40]) {
    settle([back], prize)
    vi.advanceTimersByTime(1000)
  }
  // 1 + 2 before the loss and 10 + 20 + 40 after it. The player had received number 2, while the
  // new count starts from 1. If his number weren't taken as 0 then, 10 and 20 would be skipped,
  // and he would have 43.
  expect(countOf(back, gold)).toBe(73)
})
