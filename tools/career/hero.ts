import crypto from 'node:crypto'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import { dirname } from 'node:path'
import { worthOf } from '../../assets/config/goods'
import { features, featuresByName } from '../../server/features'
import { roll } from '../../server/random'
import { Refusal } from '../../server/refusal'
import { loadTables, tables } from '../../server/tables'
import { newPlayer } from '../../server/testing'
import type { Draft, Messages, RequestName } from '../../src/proto'
import { ResType } from '../../src/tables'

loadTables()
// He begins on a Monday, as the tower opens, and his time passes by what he does alone: two runs differ by what was changed.
const now = Date.parse('2026-06-08T10:00:00+08:00')
Date.now = () => now
const luck = { seed: 7 }
Math.random = () => roll(luck)
crypto.randomInt = ((most: number) => Math.floor(roll(luck) * most)) as typeof crypto.randomInt
syncBuiltinESMExports()
export const hero = newPlayer(...features)
// Nobody reads his messages, and what he leaves behind is checked in the tests.
hero.session = undefined
// Who is online is paid for his ranks in a moment, and no moment passes here.
hero.line = undefined
Object.assign(hero.world, { debug: false })
// Most of what he asks for is refused: that has to be quick. A refused rule gives back only the parts that it has read.
Error.stackTraceLimit = 0
const { kept } = hero
const asRead = new Map<string, string>()
let isReading = false
const watched = (state: typeof kept.state) =>
  new Proxy(state, {
    get(parts, name: string) {
      if (isReading && !asRead.has(name)) asRead.set(name, JSON.stringify(parts[name]) ?? '')
      return parts[name]
    },
  })
let own = kept.state
let state = watched(own)
Object.defineProperty(kept, 'state', {
  get: () => state,
  set(other: typeof own) {
    own = other
    state = watched(other)
  },
})
const undo = kept.undoStep.bind(kept)
kept.undoStep = () => {
  if (!isReading) return undo()
  for (const [name, text] of asRead) {
    if (JSON.stringify(own[name]) === text) continue
    if (text) own[name] = JSON.parse(text)
    else delete own[name]
  }
}
const settle = hero.settle.bind(hero)
hero.settle = () => {
  isReading = false
  settle()
}

export const start = hero.now

/** He and all that players share, as they are now. */
export function remember(file: string) {
  const shared = [...hero.world.realms.values()].flatMap(realm =>
    [...realm.parts.values()].map(({ name, text }) => [realm.sid, name, text] as const),
  )
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, JSON.stringify({ state: kept.text, shared, luck }))
}

/** Goes on from there. */
export function recall(file: string) {
  const known: { state: string; shared: [number, string, string][]; luck: typeof luck } = JSON.parse(
    readFileSync(file, 'utf8'),
  )
  for (const [sid, name, text] of known.shared) {
    const realm = hero.world.realm(sid)
    realm.part(name)
    realm.parts.get(name)!.goBack(text)
  }
  kept.goBack(known.state)
  Object.assign(luck, known.luck)
}

// --- what came and went: worth in diamonds, by feature

const counts = () => (hero.kept.state.items as { counts: Record<number, number> }).counts

export class Ledger {
  gained: Record<string, number> = {}
  spent: Record<string, number> = {}
  /** Single items, by id. */
  items: Record<number, number> = {}
  experience: Record<string, number> = {}
  /** Where these come from. */
  sources: Record<number, Record<string, number>> = {
    [ResType.DIAMOND]: {},
    [ResType.MENPIAO]: {},
    [ResType.GOLD]: {},
  }

  book(feature: string, before: Record<number, number>) {
    for (const [id, count] of Object.entries(counts())) {
      const more = count - (before[Number(id)] ?? 0)
      if (!more) continue
      const side = more > 0 ? this.gained : this.spent
      const of = this.sources[Number(id)]
      if (of && more > 0) of[feature] = (of[feature] ?? 0) + more
      side[feature] = (side[feature] ?? 0) + Math.abs(more) * (worthOf.get(Number(id)) ?? 0)
      if (more > 0) this.items[Number(id)] = (this.items[Number(id)] ?? 0) + more
    }
  }
}

export const ledger = { today: new Ledger(), all: new Ledger() }

/** All experience so far: each level has taken its own. */
function experience() {
  const levels = tables.sRoleUpgradeDataPool.getLines().slice(0, hero.role.level - 1)
  return levels.reduce((sum, { exp }) => sum + exp, counts()[ResType.EXP_ROLE] ?? 0)
}

function booked(feature: string, change: () => void) {
  const before = { ...counts() }
  const known = [hero.role.level, before[ResType.EXP_ROLE]]
  const grown = experience()
  change()
  asRead.clear()
  if (known[0] !== hero.role.level || known[1] !== counts()[ResType.EXP_ROLE])
    for (const { experience: by } of Object.values(ledger))
      by[feature] = (by[feature] ?? 0) + experience() - grown
  for (const book of Object.values(ledger)) book.book(feature, before)
}

const featureOf = new Map(
  [...featuresByName].flatMap(([name, { requests = {} }]) =>
    Object.keys(requests).map(request => [request, name] as const),
  ),
)

// --- time

/** Seconds that he has played, and those that have not passed yet; and how often he has come to play. */
export const clock = { played: 0, unspent: 0, visits: 0 }

export function pass(seconds: number) {
  booked('time', () => {
    hero.run(() => {
      hero.state.ahead += seconds
    })
    hero.realm.run(() => hero.realm.setClock(hero.now))
    hero.realm.catchUp()
    hero.catchUp()
  })
}

function spend(seconds: number) {
  clock.played += seconds
  clock.unspent += seconds
  if (clock.unspent < 20) return
  pass(clock.unspent)
  clock.unspent = 0
}

/** True when the request has changed something: that takes a player some seconds. */
export function ask<N extends RequestName>(
  name: N,
  message: Draft<Messages[N]>,
  seconds = 3,
  source = featureOf.get(name)!,
): boolean {
  const known = kept.text
  isReading = true
  try {
    booked(source, () => hero.run(() => hero.world.requests[name]!(hero, message as Messages[N])))
  } catch (error) {
    if (error instanceof Refusal) return false
    throw error
  } finally {
    isReading = false
  }
  if (kept.text === known) return false
  spend(seconds)
  return true
}
