import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { GTime } from '../core/GTime'
import { clock } from './clock'

/** Milliseconds that the page was suspended, and that its own callbacks took. */
let slept = 0
let busy = 0

beforeEach(() => {
  vi.useFakeTimers()
  const date = Date.now
  const page = performance.now.bind(performance)
  vi.spyOn(Date, 'now').mockImplementation(() => date() + slept + busy)
  vi.spyOn(performance, 'now').mockImplementation(() => page() + busy)
  vi.stubGlobal('document', { hidden: true, addEventListener() {} })
  vi.stubGlobal('cancelAnimationFrame', () => {})
})

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('timers see the whole time that a phone has slept; slow callbacks do not stop the page', () => {
  const everySecond = vi.fn()
  const callsIn = (time: number) => {
    everySecond.mockClear()
    vi.advanceTimersByTime(time)
    return everySecond.mock.calls.length
  }
  clock.start()
  GTime.loop(1000, null, everySecond)
  expect(callsIn(2500)).toBe(2)
  slept = 60_000
  expect(callsIn(1000)).toBe(61)

  everySecond.mockImplementation(() => {
    busy += 1500
  })
  slept += 3000
  expect(callsIn(600)).toBeLessThan(10)
})

test('time goes on while the browser draws no frames for long', () => {
  vi.stubGlobal('document', { hidden: false, addEventListener() {} })
  vi.stubGlobal('requestAnimationFrame', () => 0)
  const next = vi.fn()
  clock.start()
  GTime.nextFrame(null, next)
  vi.advanceTimersByTime(600)
  expect(next).toHaveBeenCalledOnce()
})

test('the page sleeps while the next timer is a month away', () => {
  const tick = vi.fn()
  GTime.clearAll(null)
  clock.start()
  clock.add(tick)
  GTime.once(30 * 24 * 3600 * 1000, null, vi.fn())
  vi.advanceTimersByTime(10_000)
  expect(tick.mock.calls.length).toBeLessThan(3)
  clock.remove(tick)
})
