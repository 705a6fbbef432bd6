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
import type { Draft, MessageName, Messages, RequestName } from '../../src/proto'
import { ResType } from '../../src/tables'
import { refuseQuickly } from './refusals'

loadTables()

// --- the hero: only his own actions move his clock and his luck, so that two runs differ by the changed rules alone

/** A Monday, at the time when the tower opens. */
const now = Date.parse('2026-06-08T10:00:00+08:00')
Date.now = () => now
const luck = { seed: 7 }
Math.random = () => roll(luck)
crypto.randomInt = ((most: number) => Math.floor(roll(luck) * most)) as typeof crypto.randomInt
syncBuiltinESMExports()

export const hero = newPlayer(...features)
const { kept } = hero
// Without a connection, he gets the rewards for his ranks at once. Otherwise a timer would pay them, and no real time
// passes here.
hero.line = undefined
// Skips the search for forbidden changes, which is left to the tests.
Object.assign(hero.world, { debug: false })
const quickly = refuseQuickly(hero)
// A refusal needs no stack trace.
Error.stackTraceLimit = 0

/** The last message of each name that he has received. */
const told: { [N in MessageName]?: Draft<Messages[N]> } = {}
hero.send = (name, message) => {
  Object.assign(told, { [name]: message })
}

export const start = hero.now

/** Saves the hero, and all state that players share. */
export function remember(file: string) {
  const shared = [...hero.world.realms.values()].flatMap(realm =>
    [...realm.parts.values()].map(({ name, text }) => [realm.sid, name, text] as const),
  )
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, JSON.stringify({ state: kept.text, shared, luck }))
}

/** Continues from a state that `remember` has saved. */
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

// --- income and expenses by feature, worth in diamonds

const counts = () => (hero.kept.state.items as { counts: Record<number, number> }).counts

export class Ledger {
  gained: Record<string, number> = {}
  spent: Record<string, number> = {}
  /** Number of gained items, by id. */
  items: Record<number, number> = {}
  experience: Record<string, number> = {}
  /** How much of these items came from which feature. */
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

/** All experience that he has ever gained, including what his levels have used up. */
function experience() {
  const levels = tables.sRoleUpgradeDataPool.getLines().slice(0, hero.role.level - 1)
  return levels.reduce((sum, { exp }) => sum + exp, counts()[ResType.EXP_ROLE] ?? 0)
}

function booked(feature: string, change: () => void) {
  const before = { ...counts() }
  const known = [hero.role.level, before[ResType.EXP_ROLE]]
  const grown = experience()
  change()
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

/** Seconds that he has played, how many of them his clock hasn't counted yet, and the number of his visits. */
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

/** Sends a request. Returns whether it has changed something, which takes a player some seconds. */
export function ask<N extends RequestName>(
  name: N,
  message: Draft<Messages[N]>,
  seconds = 3,
  source = featureOf.get(name)!,
): boolean {
  const known = kept.text
  const rule = () => hero.world.requests[name]!(hero, message as Messages[N])
  try {
    booked(source, () => quickly(() => hero.run(rule)))
  } catch (error) {
    if (error instanceof Refusal) return false
    throw error
  }
  if (kept.text === known) return false
  spend(seconds)
  return true
}

/** Sends a request that changes nothing, and returns the answer. */
export function look<N extends RequestName, A extends MessageName>(name: N, answer: A) {
  ask(name, {} as Draft<Messages[N]>)
  return told[answer]
}
