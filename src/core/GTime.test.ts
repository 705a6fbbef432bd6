/*
 * Drives the timers by hand: each `clock.advance` moves the time and runs one tick, however long
 * the step, and the callbacks leave their names in `calls`. `GTime` keeps its timers and events in
 * static fields, so they outlive a test. Tests that leave something running therefore cancel it at
 * the end, while the fresh `owner` keeps contexts apart.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { clock } from '../engine/clock'
import { GTime, TimeType } from './GTime'

let calls: string[]
let owner: object

beforeEach(() => {
  calls = []
  owner = {}
})

const note = (name: string) => () => calls.push(name)

test('a timer runs once after its delay, in the order of creation', () => {
  GTime.once(100, owner, note('late'))
  GTime.once(50, owner, note('early'))
  GTime.nextFrame(owner, note('next'))
  expect(calls).toEqual([])
  // A new timer gets one extra millisecond: "late" is due at 101, "early" at 51 and "next" at 2.
  // Both due ones run in this tick, in the order of creation and not of their due times.
  clock.advance(100)
  expect(calls).toEqual(['early', 'next'])
  clock.advance(1)
  clock.advance(500)
  expect(calls).toEqual(['early', 'next', 'late'])
})

test('each call adds a timer; clear cancels the newest pending one, clearAll all of them', () => {
  const add = () => calls.push('run')
  GTime.once(500, owner, add)
  GTime.once(100, owner, add)
  clock.advance(101)
  // The timer of 100 ms has run at 101 and left the list, so the newest one still pending is that
  // of 500 ms.
  GTime.clear(owner, add)
  clock.advance(1000)
  expect(calls).toHaveLength(1)

  GTime.once(100, owner, add)
  GTime.loop(100, owner, add)
  GTime.clearAll(owner)
  const handle = GTime.once(100, owner, add)
  // The handle cancels just its own timer, without a search by context and callback.
  handle.recover()
  clock.advance(1000)
  expect(calls).toHaveLength(1)
})

test('timers of disposed owners are dropped', () => {
  const panel = { disposed: false }
  GTime.once(100, panel, note('once'))
  GTime.loop(100, panel, note('loop'))
  GTime.addTimerEvent('countdown', 100, panel, note('countdown'))
  panel.disposed = true
  clock.advance(1000)
  expect(calls).toEqual([])
  expect(GTime.hasTimer('countdown')).toBe(false)
})

test('with cover, the pending timer restarts', () => {
  const add = (value: string) => calls.push(value)
  GTime.once(500, owner, add, ['old'])
  clock.advance(400)
  // A restarted timer gets no extra millisecond: it is due at 400 + 500 = 900, and its arguments
  // are replaced too.
  GTime.once(500, owner, add, ['new'], true)
  clock.advance(499)
  expect(calls).toEqual([])
  clock.advance(1)
  expect(calls).toEqual(['new'])
})

test('a callback may schedule itself again', () => {
  const again = () => {
    calls.push('run')
    GTime.once(10, owner, again)
  }
  GTime.once(10, owner, again)
  // The tick goes through a copy of the list, so the timer added by the callback waits, although
  // the step of 1000 ms is far longer than its delay. It is due at 1000 + 10 + 1.
  clock.advance(1000)
  expect(calls).toHaveLength(1)
  clock.advance(11)
  expect(calls).toHaveLength(2)
  GTime.clearAll(owner)
})

test('missed periods are caught up, up to a limit', () => {
  const timer = GTime.loop(1000, owner, note('loop'))
  // One tick makes up for several periods: those due at 1001, 2001 and 3001.
  clock.advance(3501)
  expect(calls).toHaveLength(3)
  // Eight hours hold 28,800 periods, of which just 300 are made up for in this tick.
  clock.advance(8 * 3600 * 1000)
  expect(calls).toHaveLength(303)
  // Back in its old rhythm: 500 ms of the current period are left.
  clock.advance(499)
  expect(calls).toHaveLength(303)
  clock.advance(1)
  expect(calls).toHaveLength(304)
  timer.recover()
})

test('a paced loop takes one step after a sleep, and pauses after each step', () => {
  const timer = GTime.pacedLoop(1000, owner, note('step'))
  clock.advance(1001)
  // The next step counts from this tick and not from the old rhythm, so a full 1000 ms has to pass
  // again.
  clock.advance(8 * 3600 * 1000)
  expect(calls).toHaveLength(2)
  clock.advance(999)
  expect(calls).toHaveLength(2)
  clock.advance(1)
  expect(calls).toHaveLength(3)
  timer.recover()
  clock.advance(5000)
  expect(calls).toHaveLength(3)
})

test('a callback that throws is logged with its error, and stops no other', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const error = new Error('broken')
  GTime.once(1, owner, () => {
    throw error
  })
  GTime.once(1, owner, note('timer'))
  // Timers and events are called in separate loops of the tick, so each kind needs its own failing
  // callback.
  GTime.addTimerEvent('broken', 1, owner, () => {
    throw error
  })
  GTime.addTimerEvent('whole', 1, owner, note('event'))
  clock.advance(2)
  expect(calls).toEqual(['timer', 'event'])
  expect(log.mock.calls.map(line => line[1])).toEqual([error, error])
  GTime.removeTimerEvent('broken')
  GTime.removeTimerEvent('whole')
  log.mockRestore()
})

test('a named event runs once a tick up to its number of calls, and receives the elapsed time', () => {
  const run = vi.fn()
  GTime.addTimerEvent('count', 1000, owner, run, 'param', 3)
  clock.advance(999)
  expect(run).not.toHaveBeenCalled()
  // At 6000 several periods are overdue, yet an event gets one call per tick. It receives 5001,
  // the length of this step, and not the 6000 ms since it was added.
  clock.advance(5001)
  expect(run.mock.calls).toEqual([[5001, 5.001, 'param']])
  clock.advance(1)
  expect(GTime.hasTimer('count')).toBe(true)
  // The third call uses up the limit. The two overdue calls needed just a tick each, not another
  // 1000 ms.
  clock.advance(1)
  clock.advance(5000)
  expect(run).toHaveBeenCalledTimes(3)
  expect(GTime.hasTimer('count')).toBe(false)
  // An ended event stays in the map, so its key is still listed although `hasTimer` denies it.
  expect(GTime.getAllTimerKey()).toContain('count')
})

test('a paused event collects no time; adding it again restarts it in its old place', () => {
  GTime.addTimerEvent('a', 100, owner, note('a'))
  GTime.addTimerEvent('b', 100, owner, note('b'))
  clock.advance(60)
  GTime.pauseTimerEvent('b')
  // Starts "a" anew at 60, so it is due at 160. Setting an existing key of a map keeps its
  // position, hence "a again" still comes before "b".
  GTime.addTimerEvent('a', 100, owner, note('a again'))
  clock.advance(60)
  expect(calls).toEqual([])
  // "b" had collected 60 ms before the pause and needs 40 more, which also makes 160.
  GTime.resumeTimerEvent('b')
  clock.advance(40)
  expect(calls).toEqual(['a again', 'b'])
  GTime.removeTimerEvent('a')
  GTime.removeTimerEvent('b')
})

test('a pause during which the clock did not tick collects no time either', () => {
  GTime.addTimerEvent('paused', 100, owner, note('run'))
  // Replacing the getter lets time pass without a tick; `advance(0)` then runs a tick at the time
  // set here.
  const now = vi.spyOn(clock, 'now', 'get')
  const start = clock.now
  const setTime = (passed: number) => now.mockReturnValue(start + passed)
  setTime(60)
  GTime.pausAllTimerEvent()
  setTime(5000)
  GTime.resumeAllTimerEvent()
  clock.advance(0)
  expect(calls).toEqual([])
  // 60 ms before the pause and 40 after it make up the interval of 100.
  setTime(5040)
  clock.advance(0)
  expect(calls).toEqual(['run'])
  GTime.removeTimerEvent('paused')
  now.mockRestore()
})

test('an event that removes or restarts itself after a long gap disturbs no other', () => {
  const restart = () => {
    calls.push('restart')
    GTime.addTimerEvent('restart', 1000, owner, restart, null, 1)
  }
  // The tick goes through a copy of the events and skips those that are no longer the current one
  // for their key, so removing or replacing one during the tick is possible.
  GTime.addTimerEvent('gone', 1000, owner, () => GTime.removeTimerEvent('gone'))
  restart()
  GTime.addTimerEvent('last', 1000, owner, note('last'))
  clock.advance(8 * 3600 * 1000)
  expect(calls).toEqual(['restart', 'restart', 'last'])
  // Missed calls come one per tick, so it takes many short ticks to show that they stop at a limit
  // far below the 28,800 missed periods.
  for (let ticks = 0; ticks < 1000; ticks++) clock.advance(1)
  expect(calls.filter(name => name === 'last')).toHaveLength(301)
  GTime.removeTimerEvent('restart')
  GTime.removeTimerEvent('last')
})

test('an event with a duration ends with a call', () => {
  // For `TimeType.Last` the number is a duration in seconds: 2 gives a limit of 2000 ms.
  GTime.addTimerEvent('lasts', 0, owner, note('end'), null, 2, TimeType.Last)
  clock.advance(1999)
  expect(calls).toEqual([])
  clock.advance(1)
  clock.advance(5000)
  expect(calls).toEqual(['end'])
})

test('an invalid time is refused, and stops no other timer', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue()
  const wake = vi.spyOn(clock, 'wake')
  // `undefined` counts as well, since `Number(undefined)` is NaN. Two values in three calls give
  // the six log entries below.
  for (const wrong of [Number.NaN, undefined as never]) {
    GTime.once(wrong, owner, note('never'))
    GTime.loop(wrong, owner, note('never'))
    GTime.addTimerEvent('countdown', wrong, owner, note('never'))
  }
  GTime.once(100, owner, note('other'))
  clock.advance(200)
  expect(calls).toEqual(['other'])
  expect(log).toHaveBeenCalledTimes(6)
  // A single NaN among the due times would make the `Math.min` in the tick NaN, and with it the
  // next wake-up.
  expect(wake.mock.calls.flat().some(Number.isNaN)).toBe(false)
  vi.restoreAllMocks()
})
