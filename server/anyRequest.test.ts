/*
 * Plays 3000 random requests as three players, and expects each one to succeed or end in a
 * `Refusal`. `anything` builds a message from the protocol's field descriptions and takes some of
 * its numbers from `told`. `ask` runs the rule, and what the server sends back goes through the
 * shared `line` to `listen`, which fills `told` for later messages. So ids told to one player also
 * turn up in the requests of others.
 */
import type protobuf from 'protobufjs'
import { afterAll, expect, it, vi } from 'vitest'
import { decode, encode, type MessageName, type RequestName, requestNames } from '../src/proto'
import { reference } from '../src/proto/testing'
import { features } from './features'
import { allCounts } from './items'
import type { Line, Player } from './player'
import { type Dice, roll } from './random'
import { Refusal } from './refusal'
import { loadTables, tables } from './tables'
import { enter, newPlayer } from './testing'

const dice: Dice = { seed: 7 }
const pick = <T>(list: readonly T[]) => list[Math.floor(roll(dice) * list.length)]!

/** The latest numbers in the server's messages, by feature and by field. Many of them are ids that exist. */
const told = new Map<string, number[]>()
/**
 * Takes the first capitalized word after the prefix, so `ReqStorePay` gives `Store`. Other names
 * throw, which is why nested messages get the feature handed down.
 */
const featureOf = (name: string) => /^(?:Req|Resp)([A-Z][a-z]+)/.exec(name)![1]!

function listen(feature: string, message: object) {
  for (const [field, value] of Object.entries(message)) {
    if (typeof value === 'object') listen(feature, value)
    else if (typeof value === 'number')
      for (const key of [feature, field]) {
        // A known number moves to the front instead of being stored twice: `[5, 3]` and a new 3
        // give `[3, 5]`. Beyond 40, the oldest drop out.
        const others = told.get(key)?.filter(other => other !== value) ?? []
        told.set(key, [value, ...others].slice(0, 40))
      }
  }
}
const line: Line = {
  send: (name, _, body) => listen(featureOf(name), decode(name, body)),
  close: () => {},
}

const small = [0, 1, 2, 3, 4, 5]
const odd = [-1, 100, 2 ** 31 - 1, -(2 ** 31)]
const texts = ['', '1', '{}', '__proto__', '星环'.repeat(30)]

function anyOf({ name, type }: protobuf.Field, feature: string): unknown {
  if (type === 'string') return pick(texts)
  if (type !== 'int32' && type !== 'int64') return anything(type as MessageName, feature)
  // Picks one of four pools first, then a number in it, so that a long pool doesn't crowd out the
  // short ones.
  return pick(pick([told.get(feature) ?? small, told.get(name) ?? small, small, odd]))
}

function anything(name: MessageName, feature = featureOf(name)): Record<string, unknown> {
  const values = reference(name).fieldsArray.map(field => {
    const list = field.repeated && Array.from({ length: pick([0, 1, 3]) }, () => anyOf(field, feature))
    // Half of the lists contain each entry twice.
    return [field.name, list ? pick([list, [...list, ...list]]) : anyOf(field, feature)]
  })
  return Object.fromEntries(values)
}

/** Makes a player so rich and advanced that every rule has something to do. */
const commands = [
  'level 60, stage 200, unlock, circle 8, house 4, treasures, vip 3, wing 9, stonescore 900',
  'mineevent, gardenevent, digevent',
  'gem 1 9, gem 2 9, fairy 2 26, fairy 3 3, servitor 2 10, servitor 3 1, servitor 3 1',
].flatMap(line => line.split(', '))

/**
 * Requests that may give something twice: money isn't a counted item, two sweeps a day may be free, and the last prize
 * for stones can be claimed repeatedly.
 */
const givesAgain = ['ReqStorePay', 'ReqBossFight', 'ReqStoneScoreReward']

afterAll(() => void vi.useRealTimers())

it('random requests in any order succeed completely or are refused, and nothing is given twice', () => {
  vi.useFakeTimers({ now: new Date('2026-06-01T04:00:00Z') })
  // An error in a step that follows a rule is only logged by `Changes`, not thrown, so the log has
  // to be checked at the end.
  const failures = vi.spyOn(console, 'error')
  loadTables()
  const { world } = newPlayer(...features)
  const people = ['ann', 'bob', 'new'].map(account => enter(world, account, line))

  /** Sends a request. Returns how the player's counted items have changed, or an empty list if it was refused. */
  function ask(player: Player, name: RequestName, message: object): number[] {
    const before = new Map(allCounts(player).map(({ id, num }) => [id, num]))
    try {
      // The round trip gives the rule a message in the form in which a client's would arrive.
      const read = decode(name, encode(name, message))
      player.run(() => (world.requests[name] as (player: Player, message: object) => void)(player, read))
      done.add(name)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
    }
    const after = allCounts(player)
    expect(after.filter(({ num }) => !Number.isInteger(num) || num < 0)).toEqual([])
    return after.map(({ id, num }) => num - (before.get(id) ?? 0)).filter(change => change)
  }
  // An exchange such as `[5, -2]` is no gift. The length is checked because `every` is true for an
  // empty list, which a refusal returns.
  const isGift = (changes: number[]) => changes.length > 0 && changes.every(change => change > 0)

  const done = new Set<string>()
  const held = tables.sItemDataPool.getLines().map(({ id }) => `item 1 ${id} 30`)
  for (const player of people) ask(player, 'ReqGmCmd', { gmCmd: 'seed 1' })
  // The third player stays a beginner, so that rules also meet an early state.
  for (const player of people.slice(0, 2))
    for (const gmCmd of [...commands, ...held]) ask(player, 'ReqGmCmd', { gmCmd })

  const names = requestNames.filter(name => world.requests[name] && name !== 'ReqGmCmd')
  for (let step = 0; step < 3000; step++) {
    if (step % 100 === 0) {
      // The faked clock moves only here, so a request and its repetition happen at the same
      // moment.
      vi.setSystemTime(Date.now() + pick([60, 3600, 24 * 3600, 9 * 24 * 3600]) * 1000)
      for (const player of people) player.catchUp()
    }
    const player = pick(people)
    const name = pick(names)
    const message = anything(name)
    try {
      if (isGift(ask(player, name, message)) && !givesAgain.includes(name))
        expect(isGift(ask(player, name, message)), 'given twice').toBe(false)
    } catch (error) {
      throw new Error(`${name} ${JSON.stringify(message)}`, { cause: error })
    }
  }
  expect(failures).not.toHaveBeenCalled()
  // Without this, the test would pass even if nearly every request was refused.
  expect(done.size, 'done, not refused').toBeGreaterThan(names.length / 3)
})
