import { afterEach, expect, it, vi } from 'vitest'
import { clock } from '../engine/clock'
import { StrayTaps } from './StrayTaps'

afterEach(() => {
  vi.unstubAllGlobals()
})

it('knows since when the player taps on at one place, without a look at what came up there', () => {
  const listeners: Record<string, (event: object) => void> = {}
  vi.stubGlobal('addEventListener', (name: string, listener: (event: object) => void) => {
    listeners[name] = listener
  })
  const taps = new StrayTaps({ of: () => undefined, isClosing: () => false })
  const start = clock.now
  const tap = (clientX: number, pause: number) => {
    clock.advance(pause)
    listeners.pointerdown!({ clientX, clientY: 0 })
    return taps.tappingSince - start
  }
  expect([tap(100, 0), tap(120, 600), tap(110, 600), tap(110, 800), tap(300, 100)]).toEqual([
    0, 0, 0, 2000, 2100,
  ])
  expect(taps.isTappingSince(clock.now + 1)).toBe(true)
  clock.advance(800)
  expect(taps.isTappingSince(clock.now), 'by the Enter key').toBe(false)
})
