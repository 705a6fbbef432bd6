/*
 * Checks that saved texts survive restarts, damaged journals and files that can't be written. Each
 * test has a temporary folder of its own, and another `new Files(data)` on it stands for the next
 * start of the server. Background updates don't run by themselves: the mocked timer collects them
 * in `updates`, and a test calls them when it needs them.
 */
import {
  appendFileSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Files, type SavedPlayer } from './files'
import { roleFrom } from './player'

/** The updates of the files that have been scheduled. */
const updates: (() => Promise<void>)[] = []
// Vitest moves this call above the imports. The factory may still mention `updates`, as it is only
// touched when a timer is set.
vi.mock('node:timers', () => ({
  setTimeout(update: () => Promise<void>) {
    // `unref` has to return the timer, because `Files` keeps its result to see whether an update
    // is already due.
    const timer = { unref: () => timer }
    updates.push(update)
    return timer
  },
}))

let data: string
beforeEach(() => {
  data = mkdtempSync(join(tmpdir(), 'players-'))
})
afterEach(() => rmSync(data, { recursive: true, force: true }))

const saved = (uid: number, state: string): SavedPlayer => ({
  head: { uid, sid: 1, account: `player ${uid}`, seen: 0, role: roleFrom({ name: '旅人' }) },
  state,
  session: '',
})
const journals = () => readdirSync(data).filter(name => name.startsWith('journal'))

it('applies the journal at the next start, except for an incomplete last record', () => {
  const files = new Files(data)
  files.write([saved(1, '{"a":1}'), saved(2, '{"b":1}')], [{ sid: 1, name: 'boss', text: '{"lost":1}' }])
  files.write([saved(1, '{"a":"旅人"}')])
  const [journal] = journals()
  const record = readFileSync(join(data, journal!))
  // Appends the beginning of the first record, cut off before player 2's state. If it were
  // applied, player 1 would fall back to his older state.
  appendFileSync(join(data, journal!), record.subarray(0, record.indexOf('"b"')))

  const next = new Files(data)
  expect(journals()).toEqual([])
  expect([1, 2].map(uid => next.read(uid).state)).toEqual(['{"a":"旅人"}', '{"b":1}'])
  expect(next.readShared(1, 'boss')).toBe('{"lost":1}')
  expect(next.heads().map(({ account }) => account)).toEqual(['player 1', 'player 2'])
})

it('ignores a last record with gaps of zeros, which a power failure can leave', () => {
  const files = new Files(data)
  files.write([saved(1, '{"a":1}')])
  const journal = join(data, journals()[0]!)
  const { length } = readFileSync(journal)
  files.write([saved(1, '{"a":2}')])
  const record = readFileSync(journal)
  // The second record starts at `length`. The zeros cover its first five bytes, then all of it,
  // then five bytes near its end.
  for (const [first, last] of [
    [length, length + 5],
    [length, record.length],
    [record.length - 9, record.length - 4],
  ]) {
    // The start in the previous pass has used up the journal, so it is written anew, from a copy
    // that leaves `record` intact.
    writeFileSync(journal, Buffer.from(record).fill(0, first, last))
    expect(new Files(data).read(1).state).toBe('{"a":1}')
  }
})

it("a file that can't be written waits in the journal, and holds nothing else up", async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  updates.length = 0
  const files = new Files(data)
  const states = (from: Files) => [1, 2, 3].map(uid => from.has(uid) && from.read(uid).state)
  const obstacle = join(data, 'players', '1.jsonl')
  // A folder in the place of player 1's file makes the final rename fail.
  mkdirSync(obstacle)
  files.write([saved(1, '{"a":1}'), saved(2, '{"b":1}')])
  await updates[0]!()
  expect(readFileSync(join(data, journals().join()), 'utf8')).not.toContain('"b"')
  expect(states(files)).toEqual(['{"a":1}', '{"b":1}', false])

  // More than `heaviest`, so the next write first updates the files, while the obstacle is still
  // there.
  Object.assign(Reflect.get(files, 'journal'), { weight: 2 ** 31 })
  files.write([saved(3, '{"c":1}')])
  expect(new Files(data).heads().map(({ uid }) => uid)).toEqual([1, 2, 3])
  rmSync(obstacle, { recursive: true })
  expect(states(new Files(data))).toEqual(['{"a":1}', '{"b":1}', '{"c":1}'])
  expect(journals()).toEqual([])
})

it('a journal that gets too heavy during an update leads to one further update, not to two', async () => {
  updates.length = 0
  const files = new Files(data)
  files.write([saved(1, '{"a":1}')])
  const update = updates[0]!()
  Object.assign(Reflect.get(files, 'journal'), { weight: 2 ** 31 })
  files.write([saved(2, '{"b":1}')])
  await update
  // The first update must leave the newer timer alone. If it cleared it, this write would schedule
  // a third update.
  files.write([saved(3, '{"c":1}')])
  expect(updates).toHaveLength(2)
  await updates[1]!()
  expect(journals()).toEqual([])
  expect([1, 2, 3].map(uid => files.read(uid).state)).toEqual(['{"a":1}', '{"b":1}', '{"c":1}'])
})

it('resets a shared part if its file contains no valid state', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  mkdirSync(join(data, 'servers', '1'), { recursive: true })
  for (const text of ['null', '[]', '7', '', '{"lost":']) {
    // `readShared` renames a bad file, so each pass starts with a new one.
    writeFileSync(join(data, 'servers', '1', 'boss.json'), text)
    expect(new Files(data).readShared(1, 'boss'), text).toBe('{}')
  }
})
