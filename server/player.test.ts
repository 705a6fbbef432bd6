import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { decode, type MessageName } from '../src/proto'
import { clock, dayEnd } from './clock'
import { type Feature, part } from './feature'
import { PlayerFiles } from './files'
import { addCounts, countOf, give, take } from './items'
import { refuse } from './refusal'
import { World } from './world'

const bell = part('bell', () => ({ rings: 0, next: 0, days: 0 }))

const feature: Feature = {
  nextAt: player => bell(player).next || undefined,
  due(player) {
    bell(player).rings++
    bell(player).next = 0
    player.send('RespStage', { stageId: bell(player).rings })
  },
  newDay: player => {
    bell(player).days++
  },
  receive: { 4: player => player.send('RespRune', {}) },
}

let data: string
let world: World
let sent: [MessageName, object][]

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 5, 1, 12) })
  data = mkdtempSync(join(tmpdir(), 'players-'))
  world = new World([clock, feature], new PlayerFiles(data), true)
  sent = []
})
afterEach(() => {
  vi.useRealTimers()
  rmSync(data, { recursive: true, force: true })
})

const login = { account: 'ann', sid: 1, client_keys: [] as string[], uid: 0, token: '', phone_info: '' }
function enter() {
  const line = {
    send: (name: MessageName, _index: number, body: Uint8Array) => void sent.push([name, decode(name, body)]),
    close: () => {},
  }
  const player = world.login(line, { ...login, os_version: '', client_version: '', user_token: '' })!
  sent.length = 0
  return player
}

it('takes back everything that a failed rule has done', () => {
  const player = enter()
  player.run(() => addCounts(player, [{ id: 1, num: 10 }]))
  sent.length = 0
  const fail = (end: () => void) => () =>
    player.run(() => {
      give(player, [{ itemclazz: 1, itemid: 1, count: 5 }])
      player.role.name = 'changed'
      end()
    })
  expect(fail(() => refuse('no'))).toThrow('no')
  expect(fail(() => take(player, { itemclazz: 1, itemid: 1, count: 16 }))).toThrow('Not enough')
  expect(fail(() => (undefined as unknown as object).toString())).toThrow(TypeError)
  // Nothing is said that could not be saved.
  rmSync(data, { recursive: true })
  expect(fail(() => {})).toThrow('ENOENT')
  expect(sent).toEqual([])
  expect(countOf(player, 1)).toBe(10)
  expect(player.role.name).not.toBe('changed')
})

it('gives counts first, then the other classes, then shows the gain', () => {
  const player = enter()
  const rune = { itemclazz: 4, itemid: 7, count: 1 }
  player.run(() => give(player, [rune, { itemclazz: 1, itemid: 1, count: 2 ** 31 - 1 }], 50))
  expect(sent.map(([name]) => name)).toEqual(['RespCoin', 'RespRune', 'RespItemGain'])
  player.run(() => give(player, [{ itemclazz: 1, itemid: 1, count: 5 }]))
  expect(countOf(player, 1)).toBe(2 ** 31 - 1)
})

it('rings at its time, while the player is there or when he comes back', () => {
  const player = enter()
  const ringIn = (seconds: number) =>
    player.run(() => {
      bell(player).next = player.now + seconds
    })
  ringIn(60)
  vi.advanceTimersByTime(59_000)
  expect(sent).toEqual([])
  vi.advanceTimersByTime(1000)
  expect(sent).toEqual([['RespStage', { stageId: 1 }]])

  ringIn(60)
  world.leave(player)
  vi.advanceTimersByTime(3_600_000)
  expect(bell(player).rings).toBe(1)
  expect(bell(enter()).rings).toBe(2)
})

it('begins a new day at midnight, by the player’s own clock', () => {
  const player = enter()
  vi.advanceTimersByTime((dayEnd(player) - player.now - 1) * 1000)
  expect(bell(player).days).toBe(0)
  vi.advanceTimersByTime(1000)
  expect(sent).toEqual([['RespDailyReset', {}]])
  const command = Object.values(clock.commands!)[0]!
  player.run(() => command(player, String(dayEnd(player) - 5)))
  vi.advanceTimersByTime(5000)
  expect(bell(player).days).toBe(2)
})

it('tries a deadline whose rule fails again later, and lets the rest go on', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  const player = enter()
  vi.spyOn(feature, 'due').mockImplementation(() => {})
  player.run(() => {
    bell(player).next = player.now + 1
  })
  vi.advanceTimersByTime(50_000)
  expect(report).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(50_000)
  expect(report).toHaveBeenCalledTimes(2)
})
