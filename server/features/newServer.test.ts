/*
 * The first test drives a bare player in memory with a faked clock and calls request handlers and
 * commands directly. The second talks to a real server through clients. Faked time must therefore
 * end after each test, and the shared server closes after the last.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest'
import type { Messages, RequestName } from '../../src/proto'
import { features } from '../features'
import type { Player } from '../player'
import { loadTables } from '../tables'
import { newPlayer, startTestServer, TestClient } from '../testing'

beforeAll(() => loadTables())
afterEach(() => {
  vi.useRealTimers()
})
const server = await startTestServer()
afterAll(() => server.close())

const day = 24 * 3600
/**
 * Runs the handler inside `player.run` without a network, so a refusal is thrown synchronously and
 * `toThrow` can catch it.
 */
const ask = <N extends RequestName>(player: Player, name: N, message: Partial<Messages[N]>) =>
  player.run(() => player.world.requests[name]!(player, message as Messages[N]))
const command = (player: Player, usage: string, ...words: string[]) => {
  const run = player.world.features.flatMap(({ commands = {} }) => Object.entries(commands))
  player.run(() => run.find(([text]) => text.startsWith(`${usage} `))![1](player, ...words))
}

it('a new hero can sign in for seven days, and gets forgotten gifts by mail', () => {
  vi.useFakeTimers({ now: new Date('2026-06-01T05:00:00Z') })
  const ann = newPlayer(...features)
  const state = () => ann.state.newServer as { checked: number[]; isOpen: boolean }
  const mails = () =>
    (ann.state.mail as { mails: { mail_tid: number; attachment: { clazz: number }[] }[] }).mails
  expect(() => ask(ann, 'ReqActCheckIn', { day: 1 })).toThrow('locked')
  command(ann, 'level', '4')
  expect(state().isOpen).toBe(true)
  ask(ann, 'ReqActCheckIn', { day: 1 })
  // 0 has no row, 1 is already claimed, and 2 and 8 lie after today, which is day 1.
  for (const day of [0, 1, 2, 8]) expect(() => ask(ann, 'ReqActCheckIn', { day })).toThrow('no gift')
  const next = (days: number) => {
    vi.setSystemTime(Date.now() + days * day * 1000)
    ann.catchUp()
  }
  // Day 1 becomes day 3. The later steps lead to day 7, and then to day 8, when the window closes.
  next(2)
  ask(ann, 'ReqActCheckIn', { day: 3 })
  next(4)
  const before = mails().length
  next(1)
  // This 4201 is the refusal's notice, while the `mail_tid` below is the key of a mail row.
  expect(() => ask(ann, 'ReqActCheckIn', { day: 7 })).toThrow('4201')
  const [letter, ...others] = mails()
    .slice(before)
    .filter(({ mail_tid }) => mail_tid === 4201)
  // Days 2, 4, 5, 6 and 7 were left unclaimed, and a single letter carries all their gifts.
  expect(others).toEqual([])
  // They include the pet of the last day.
  expect(letter!.attachment.some(({ clazz }) => clazz === 8)).toBe(true)
  next(1)
  expect([state().isOpen, mails().filter(({ mail_tid }) => mail_tid === 4201)]).toEqual([false, [letter]])
})

it('a sect can be chosen once, by a hero who meets its requirement', async () => {
  const ann = await TestClient.login(server.url, 'chooser')
  await ann.command('unlock')
  const choose = (sect_id: number) => ann.ask('ReqSect', { sect_id }, 'RespSect')
  await expect(choose(1)).rejects.toThrow('too low')
  await expect(choose(7)).rejects.toThrow('No sect')
  await ann.command('attr 9 1000')
  expect(await choose(1)).toEqual({ sect_id: 1 })
  await expect(choose(1)).rejects.toThrow('has chosen')
  const again = await TestClient.login(server.url, 'chooser')
  expect(again.latest('RespSect')).toEqual({ sect_id: 1 })
})
