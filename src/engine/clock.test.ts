/*
 * Runs `clock` and the timers of `GTime` on fake time. `leap` moves only `Date.now`, as a sleep or
 * a new setting does, while `busy` moves `performance.now` too, as slow code does. The tests share
 * one `clock`, so a timer left by one can run on in the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { GTime } from '../core/GTime'
import { clock } from './clock'

/** Milliseconds that the device's clock has leapt, and that the page's own callbacks took. */
let leap = 0
let busy = 0

beforeEach(() => {
  vi.useFakeTimers()
  const date = Date.now
  const page = performance.now.bind(performance)
  vi.spyOn(Date, 'now').mockImplementation(() => date() + leap + busy)
  vi.spyOn(performance, 'now').mockImplementation(() => page() + busy)
  // A hidden page gets its ticks from `setTimeout`, which the fake timers drive.
  vi.stubGlobal('document', { hidden: true, addEventListener() {} })
  vi.stubGlobal('cancelAnimationFrame', () => {})
})

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('timers see a short sleep of the phone, but no change of its clock; slow callbacks do not stop the page', () => {
  const everySecond = vi.fn()
  const callsIn = (time: number) => {
    everySecond.mockClear()
    vi.advanceTimersByTime(time)
    return everySecond.mock.calls.length
  }
  clock.start()
  GTime.loop(1000, null, everySecond)
  expect(callsIn(2500)).toBe(2)
  leap = 50_000
  // Half a second was left over: 500 + 50,000 + 1000 ms make 51 calls.
  expect(callsIn(1000)).toBe(51)
  for (const change of [1, -2, 1]) {
    leap += change * 24 * 3_600_000
    expect(callsIn(1000)).toBe(1)
  }

  // Each call now outlasts its interval, so catching up without end would hang here.
  everySecond.mockImplementation(() => {
    busy += 1500
  })
  leap += 3000
  expect(callsIn(600)).toBeLessThan(10)
})

test('time goes on while the browser draws no frames for long', () => {
  vi.stubGlobal('document', { hidden: false, addEventListener() {} })
  vi.stubGlobal('requestAnimationFrame', () => 0)
  const next = vi.fn()
  clock.start()
  GTime.nextFrame(null, next)
  // The clock's fallback timer fires after 500.
  vi.advanceTimersByTime(600)
  expect(next).toHaveBeenCalledOnce()
})

test('the page sleeps while the next timer is a month away', () => {
  const tick = vi.fn()
  GTime.clearAll(null)
  clock.start()
  clock.add(tick)
  // These 2,592,000,000 ms exceed the longest delay of `setTimeout`, 2,147,483,647, so the clock
  // has to cap its wait.
  GTime.once(30 * 24 * 3600 * 1000, null, vi.fn())
  vi.advanceTimersByTime(10_000)
  expect(tick.mock.calls.length).toBeLessThan(3)
  clock.remove(tick)
})
