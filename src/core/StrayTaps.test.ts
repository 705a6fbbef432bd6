/*
 * Plays taps against StrayTaps on a simulated clock, with no real page. The stubbed
 * `addEventListener` catches the listeners that the constructor registers, and `tap` calls them
 * with a made-up pointerdown and click. What lies under the finger comes from `there` and `under`,
 * which a test changes between taps. The outcome collects in `done`: a capital for a tap that is
 * meant, a small letter for one that only works, and a dash for one that was stopped.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clock } from '../engine/clock'
import { StrayTaps } from './StrayTaps'

const listeners: Record<string, (event: object) => void> = {}
/** Identifies the button under the finger. */
let there = ''
/** The control at the place of the last tap, if it is another one. */
let under: string | undefined
let taps: StrayTaps
/** The buttons that taps have pressed, in capitals if the tap may buy something. */
let done = ''

beforeEach(() => {
  vi.stubGlobal('addEventListener', (name: string, listener: (event: object) => void) => {
    listeners[name] = listener
  })
  // The element at the finger's last place is always null here, which is how the callback below
  // tells that question from one about an event's target.
  vi.stubGlobal('document', { elementFromPoint: () => null })
  taps = new StrayTaps(element => ({ about: (!element && under) || there }))
  pass(1000)
})

afterEach(() => {
  vi.unstubAllGlobals()
})

function pass(time: number) {
  // Small steps let the check that runs each frame notice a changed button soon after the change.
  // With one big step, it would count as new much later.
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
    // There is no `pointerId`, so the click counts as one by finger and not by key.
    listeners[type]!(event)
    if (type === 'click' && !isStopped) {
      done += taps.isMeant ? there.toUpperCase() : there
      onTap()
    }
    // A browser resets the phase once an event has been dispatched. StrayTaps reads it to know
    // that the tap is over.
    event.eventPhase = 0
  }
  done += isStopped ? '-' : ''
}

/** Taps at an interval in milliseconds. The button changes right after each tap. */
function play(things: string, pause: number) {
  done = ''
  for (const thing of things) {
    there = thing
    pass(pause)
    tap()
  }
  return done
}

it('in a row of taps, only the button of the first one may buy something', () => {
  // The pauses of 400 ms keep all five taps in one row, since they are below `readMs`. `b` is
  // older than `seenMs` when tapped, so it works, but only `a` is the row's first target.
  expect(play('aabba', 400)).toBe('AAbbA')
  pass(1000)
  expect(play('aab', 800), 'with pauses').toBe('AAB')
  there = 'c'
  tap(300)
  expect(done, 'at another place').toBe('AABC')
  expect(taps.isMeant, 'after the tap').toBe(true)
})

it('a control beside the tapped one takes a quick tap, unless something new has appeared', () => {
  /** The second tap hits `b`. By then, the control `remains` is at the place of the first tap. */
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
  // The taps are 40 apart, within `reach`. If `a` remains, the finger has moved to a neighbour and
  // a new row begins. If `c` has replaced it, `b` counts as being as new as `c`: too new after 200
  // ms, but not after 400.
  expect([tapBoth('a', 200), tapBoth('c', 200), tapBoth('c', 400)]).toEqual(['AB', 'A-', 'Ab'])
})

it('a new button under the finger takes taps after a moment', () => {
  expect(play('ab', 200)).toBe('A-')
  pass(200)
  tap()
  expect(done).toBe('A-b')
  expect(play('aba', 200), 'the first button, after a spinner has covered it').toBe('A-A')
})

it('a new button may cost goods once the player has read it', () => {
  const isRead: boolean[] = []
  const tapAfter = (pause: number) => {
    pass(pause)
    tap(100, () => isRead.push(taps.isRead))
  }
  there = 'a'
  tapAfter(0)
  there = 'b'
  for (const pause of [350, 300, 300]) tapAfter(pause)
  // At its three taps `b` is about 350, 650 and 950 ms old, and only the last is beyond `readMs`.
  expect(isRead).toEqual([true, false, false, true])
})

/** Taps a price after each pause, and returns which taps paid. */
const pay = (...pauses: [pause: number, x: number][]) =>
  pauses.map(([pause, x]) => {
    let isPaid = false
    pass(pause)
    tap(x, () => {
      taps.ignoreHasty()
      isPaid = taps.isMeant
    })
    return isPaid
  })

it('money asks for half a second without a tap, or for taps on the same price', () => {
  there = 'a'
  expect(pay([0, 100], [400, 300], [400, 300], [600, 300]), 'a pause').toEqual([true, false, false, true])
  pass(800)
  // The row at 300 begins with the second tap. The last one comes 900 ms after that, more than
  // `readMs`, so it pays although no pause reached half a second.
  expect(pay([0, 100], [200, 300], [300, 300], [300, 300], [300, 300]), 'taps').toEqual([
    true,
    false,
    false,
    false,
    true,
  ])
  pass(800)
  taps.noteNews(0)
  expect(pay([400, 300], [600, 300]), 'in a new window').toEqual([false, true])
  pass(800)
  // The tap at 900 ms falls before the 1000 ms are over and makes its row unsure. The next two
  // stay in that row, and only the pause of 800 ms starts a fresh one.
  taps.noteNews(1000)
  expect(pay([900, 100], [600, 100], [600, 100], [800, 100]), 'in one that came by itself').toEqual([
    false,
    false,
    false,
    true,
  ])
  taps.ignoreHasty()
  expect(taps.isMeant, 'after the tap').toBe(true)
})

it('a price that comes up between the taps of two thumbs takes no money before a pause', () => {
  // Rhythms stay below `readMs`, so the thumb at 100 always resumes its earlier row. That row
  // began with `a`, so finding `b` there makes the new row unsure until a longer pause.
  for (let rhythm = 200; rhythm < 700; rhythm += 50) {
    const beat = [rhythm, 100] as [number, number]
    pass(800)
    there = 'a'
    tap(100)
    pass(rhythm / 2)
    tap(300)
    there = 'b'
    expect(pay([rhythm / 2, 100], beat, beat, beat, beat, [800, 100]), `every ${rhythm} ms`).toEqual([
      false,
      false,
      false,
      false,
      false,
      true,
    ])
  }
})

it('a question that was tapped too early takes the answer after a moment', () => {
  const since = clock.now
  play('-', 250)
  there = 'a'
  pass(150)
  // The question becomes the row's first target, new from this moment. The taps 200, 400 and 600
  // ms later give a dash and then two that are meant.
  taps.admit({ contains: () => true } as unknown as Element, since)
  expect(play('aaa', 200)).toBe('-AA')
})

it('a button that appears while the finger is down is not pressed', () => {
  there = 'a'
  listeners.pointerdown!({ clientX: 100, clientY: 0, timeStamp: performance.now(), stopPropagation() {} })
  const stopPropagation = vi.fn()
  there = 'b'
  listeners.click!({ clientX: 100, clientY: 0, timeStamp: performance.now(), stopPropagation })
  expect(stopPropagation).toHaveBeenCalled()
})

it('a button that has had its turn waits for the next row', () => {
  there = 'a'
  const buy = () => taps.endTurn()
  done = ''
  // After its turn the button still works, but is not meant. The 650 ms pause does not end the
  // row, while 800 does.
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

it('`isTappingSince` says whether the taps at one place began before a time', () => {
  const start = clock.now
  pass(10)
  tap()
  pass(600)
  tap(120)
  pass(600)
  // The row began at `start + 10`, and the tap 20 further on belongs to it. The 110 ms that follow
  // bring the rest to 710, which ends it.
  expect([taps.isTappingSince(start), taps.isTappingSince(start + 20)]).toEqual([false, true])
  pass(110)
  expect(taps.isTappingSince(clock.now), 'by the Enter key').toBe(false)
})
