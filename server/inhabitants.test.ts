import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { features } from './features'
import { isMasked } from './features/rename'
import { isInhabitant, legionOf } from './inhabitants'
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
    ...{ uid, name: role.name, level: role.level, battle: role.power },
    gang_name: legionOf(uid)!.name,
  })
  vi.advanceTimersByTime(3600_000)
  expect(JSON.stringify(detailsOf(newPlayer(...features).world.find(uid)!))).toBe(seen)

  vi.advanceTimersByTime(60 * day)
  const later = made()
  const growth = later.map(({ role }, place) => role.level - first[place]!.role.level)
  expect(Math.min(...growth)).toBeGreaterThanOrEqual(0)
  expect(growth[0]).toBeGreaterThan(2)
  expect(world.find(uid)!.role).toEqual(later[150]!.role)
})

it('leads each legion by one, and runs no rule on those who are made up', () => {
  const ann = newPlayer(...features)
  const made = ann.realm.residents.filter(({ uid }) => isInhabitant(uid))
  const legions = made.flatMap(({ uid }) => legionOf(uid) ?? [])
  const leaders = legions.filter(({ title }) => title === 2)
  expect(leaders).toHaveLength(8)
  expect(new Set(leaders.map(({ id }) => id))).toEqual(new Set(legions.map(({ id }) => id)))
  const { uid } = made[0]!
  const rule = vi.fn()
  ann.run(() => ann.world.afterwards(uid, rule))
  expect(rule).not.toHaveBeenCalled()
  expect(() => ann.world.find(uid)!.run(rule)).toThrow('made up')
})
