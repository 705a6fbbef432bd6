/*
 * Checks that made-up people stay the same within a day and grow over longer times, and that they
 * fill their legions without taking part in the rules. Each test starts with loaded tables and a
 * faked clock, then creates a player whose realm supplies the inhabitants. Moving the clock shows
 * what depends on the day.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { features } from './features'
import { legionOf } from './features/legion/legions'
import { isMasked } from './features/rename'
import { isInhabitant } from './inhabitants'
import { cardOf, detailsOf } from './people'
import { loadTables } from './tables'
import { newPlayer } from './testing'

const day = 24 * 3600 * 1000

beforeEach(() => {
  loadTables()
  vi.useFakeTimers({ now: new Date(2026, 5, 1, 12) })
})
afterEach(() => {
  vi.useRealTimers()
})

it('makes up people who are the same wherever one meets them, and grow with the days', () => {
  const ann = newPlayer(...features)
  const { world, realm } = ann
  const made = () => realm.residents.filter(({ uid }) => isInhabitant(uid))
  expect(realm.residents.map(({ uid }) => uid)).toContain(ann.uid)
  const first = made()
  expect(new Set(first.map(({ uid }) => uid % 4096))).toEqual(new Set([realm.sid]))
  expect(new Set(first.map(({ role }) => role.name)).size).toBe(first.length)
  expect(first.filter(({ role }) => isMasked(role.name) || role.name.length > 7)).toEqual([])
  expect(world.hasName(realm.sid, first[7]!.role.name)).toBe(true)

  const { uid, role } = first[150]!
  const seen = JSON.stringify(detailsOf(world.find(uid)!))
  expect(cardOf(world.find(uid)!)).toMatchObject({
    uid,
    name: role.name,
    level: role.level,
    battle: role.power,
    gang_name: legionOf(realm, uid)!.name,
  })
  vi.advanceTimersByTime(3600_000)
  // This is another world, begun an hour later. `levelOf` counts from day end to day end, so hours
  // within a day don't change the person.
  expect(JSON.stringify(detailsOf(newPlayer(...features).world.find(uid)!))).toBe(seen)

  vi.advanceTimersByTime(60 * day)
  const later = made()
  const growth = later.map(({ role }, place) => role.level - first[place]!.role.level)
  expect(Math.min(...growth)).toBeGreaterThanOrEqual(0)
  // At place 0, `zeal` is 0 and `leisure` at least 0.02. So 60 days lift the level from floor(19 *
  // 0.01 ** 0.4) = 3 to at least floor(19 * 1.21 ** 0.4) = 20, unless the level table ends sooner.
  expect(growth[0]).toBeGreaterThan(2)
  expect(world.find(uid)!.role).toEqual(later[150]!.role)
})

it('leads each legion by one, and runs no rule on those who are made up', () => {
  const ann = newPlayer(...features)
  const made = ann.realm.residents.filter(({ uid }) => isInhabitant(uid))
  // Two of every ten join no legion at first; `?? []` makes `flatMap` drop them.
  const legions = new Set(made.flatMap(({ uid }) => legionOf(ann.realm, uid) ?? []))
  const leaders = [...legions].map(({ members }) => members.filter(({ position }) => position === 2).length)
  expect(leaders).toEqual(Array(8).fill(1))
  const { uid } = made[0]!
  const rule = vi.fn()
  ann.run(() => ann.world.afterwards(uid, rule))
  expect(rule).not.toHaveBeenCalled()
  expect(() => ann.world.find(uid)!.run(rule)).toThrow('made up')
})
