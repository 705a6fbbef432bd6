import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clock } from '../engine/clock'
import { StrayTaps } from './StrayTaps'

const listeners: Record<string, (event: object) => void> = {}
/** What stands under the finger. */
let there = ''
/** What stands where he tapped last, if that is something else. */
let under: string | undefined
let taps: StrayTaps
/** What the taps have pressed; in capitals where it may cost something. */
let done = ''

beforeEach(() => {
  vi.stubGlobal('addEventListener', (name: string, listener: (event: object) => void) => {
    listeners[name] = listener
  })
  vi.stubGlobal('document', { elementFromPoint: () => null })
  taps = new StrayTaps(element => ({ about: (!element && under) || there }))
  pass(1000)
})

afterEach(() => {
  vi.unstubAllGlobals()
})

function pass(time: number) {
  for (let passed = 0; passed < time; passed += 10) clock.advance(10)
}

function tap(clientX = 100, onTap = () => {}) {
  let isStopped = false
  for (const type of ['pointerdown', 'click']) {
    const event = {
      clientX,
      clientY: 0,
      target: {},
      eventPhase: 1,
      timeStamp: performance.now(),
      stopPropagation: () => (isStopped = true),
    }
    listeners[type]!(event)
    if (type === 'click' && !isStopped) {
      done += taps.isMeant ? there.toUpperCase() : there
      onTap()
    }
    event.eventPhase = 0
  }
  done += isStopped ? '-' : ''
}

/** Taps every so many milliseconds; what stands there changes right after each. */
function play(things: string, pause: number) {
  done = ''
  for (const thing of things) {
    there = thing
    pass(pause)
    tap()
  }
  return done
}

it('in a row of taps, only what stood there at the first one may cost something', () => {
  expect(play('aabba', 400)).toBe('AAbbA')
  pass(1000)
  expect(play('aab', 800), 'with pauses').toBe('AAB')
  there = 'c'
  tap(300)
  expect(done, 'at another place').toBe('AABC')
  expect(taps.isMeant, 'after the tap').toBe(true)
})

it('a neighbour takes a quick tap, if nothing has come up meanwhile', () => {
  /** The second tap hits `b`; where the first one was, something else may stand by then. */
  const tapBoth = (remains: string, pause: number) => {
    pass(1000)
    done = ''
    there = 'a'
    tap(100)
    there = under = remains
    pass(pause)
    there = 'b'
    tap(140)
    under = undefined
    return done
  }
  expect([tapBoth('a', 200), tapBoth('c', 200), tapBoth('c', 400)]).toEqual(['AB', 'A-', 'Ab'])
})

it('what has come up under the finger takes taps once it has stood there for a moment', () => {
  expect(play('ab', 200)).toBe('A-')
  pass(200)
  tap()
  expect(done).toBe('A-b')
  expect(play('aba', 200), 'the first button, after a spinner has covered it').toBe('A-A')
})

it('what changes while the finger is down is not pressed', () => {
  there = 'a'
  listeners.pointerdown!({ clientX: 100, clientY: 0, timeStamp: performance.now(), stopPropagation() {} })
  const stopPropagation = vi.fn()
  there = 'b'
  listeners.click!({ clientX: 100, clientY: 0, timeStamp: performance.now(), stopPropagation })
  expect(stopPropagation).toHaveBeenCalled()
})

it('whatever has had its turn waits for the next row', () => {
  there = 'a'
  const buy = () => taps.endTurn()
  done = ''
  for (const pause of [0, 350, 650, 800]) {
    pass(pause)
    tap(100, buy)
  }
  expect(done).toBe('AaaA')
  pass(1000)
  done = ''
  for (const pause of [0, 200, 200, 400]) {
    pass(pause)
    tap(100, () => taps.renew())
  }
  expect(done, 'or for a moment').toBe('A-AA')
})

it('knows since when the player taps on at one place, without a look at what came up there', () => {
  const start = clock.now
  pass(10)
  tap()
  pass(600)
  tap(120)
  pass(600)
  expect([taps.isTappingSince(start), taps.isTappingSince(start + 20)]).toEqual([false, true])
  pass(110)
  expect(taps.isTappingSince(clock.now), 'by the Enter key').toBe(false)
})
