/*
 * Drives tweens by advancing the shared clock by hand, so each expected value follows from exact
 * elapsed times and nothing waits for real time. The clock runs on from test to test; a tween
 * counts from the moment it is created. Each test animates fresh objects, because tweens of the
 * same target take properties from each other.
 */
import { expect, test, vi } from 'vitest'
import { clock } from './clock'
import { isTweening, tween } from './tween'

test('a tween ends at its goals, and may pass them on its way, except for alpha', () => {
  const card = { x: 5, alpha: 0 }
  const seen = { x: 0, alpha: 0 }
  let ends = 0
  tween(card, { x: 10, alpha: 1 }, 100, {
    ease: 'backOut',
    onUpdate: () => {
      seen.x = Math.max(seen.x, card.x)
      seen.alpha = Math.max(seen.alpha, card.alpha)
    },
    onEnd: () => ends++,
  })
  // Runs for 200 ms, twice the duration, so a second `onEnd` would be counted.
  for (let i = 0; i < 20; i++) clock.advance(10)
  expect(card).toEqual({ x: 10, alpha: 1 })
  // At 60 ms the eased ratio is about 1.1, which puts `x` near 10.5, while `alpha` is capped at 1.
  expect(seen.x).toBeGreaterThan(10)
  expect(seen.alpha).toBe(1)
  expect(ends).toBe(1)
  expect(isTweening(card)).toBe(false)
})

test('a delayed tween starts from where an earlier one left the target', () => {
  const card = { x: 0 }
  const places: number[] = []
  tween(card, { x: 50 }, 100)
  tween(card, { x: 0 }, 100, { delay: 100 })
  for (let i = 0; i < 4; i++) {
    clock.advance(50)
    places.push(card.x)
  }
  // At 100 ms the first tween steps before the second, which therefore reads 50 as its start.
  expect(places).toEqual([25, 50, 25, 0])
})

test('an end callback that throws is reported, and stops neither other tweens nor the clock', () => {
  // The empty mock keeps the reported error from failing the run.
  const report = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const tick = vi.fn()
  const card = { x: 0 }
  clock.add(tick)
  // Created first, so it throws before `card` gets its step.
  tween({ x: 0 }, { x: 1 }, 10, {
    onEnd() {
      throw new Error('broken')
    },
  })
  tween(card, { x: 1 }, 10)
  clock.advance(10)
  expect([card.x, tick.mock.calls.length, report.mock.calls.length]).toEqual([1, 1, 1])
  clock.remove(tick)
  report.mockRestore()
})

test('a new tween takes over only its own properties, and the old one still ends', () => {
  const card = { x: 0, y: 0 }
  let ended = false
  tween(card, { x: 100, y: 100 }, 100, { onEnd: () => (ended = true) })
  clock.advance(50)
  tween(card, { x: 0 }, 100)
  clock.advance(50)
  // The new tween starts from 50 and is halfway to 0; the old one keeps only `y`.
  expect(card).toEqual({ x: 25, y: 100 })
  expect(ended).toBe(true)
  clock.advance(50)
  expect(card.x).toBe(0)
})

test('stops where it is, or jumps to its end', () => {
  const card = { x: 0 }
  let ends = 0
  const first = tween(card, { x: 100 }, 100, { onEnd: () => ends++ })
  clock.advance(30)
  first.kill()
  clock.advance(30)
  expect([card.x, ends, first.running]).toEqual([30, 0, false])
  const second = tween(card, { x: 80 }, 100, { delay: 500, onEnd: () => ends++ })
  second.kill(true)
  // Does nothing, since the tween is no longer running.
  second.kill(true)
  expect([card.x, ends]).toEqual([80, 1])
})
