/*
 * Checks who hears an event, in which order and with what data. Dispatching is synchronous, so
 * each test compares what was heard right after the call. The listeners are static and shared, so
 * the test event is cleared after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { GEvent } from './GEvent'
import { GLog } from './GLog'

/**
 * With `unknown` as its data, the event can be dispatched with any value or with none.
 */
declare module './GEvent' {
  interface Events {
    test: unknown
  }
}

GLog.LOG_ENABLE = false
afterEach(() => GEvent.removeAll('test'))

test('adding the same context and callback twice is one listener; the others keep their order', () => {
  const heard: string[] = []
  class Panel {
    constructor(readonly name: string) {}
    refresh() {
      heard.push(this.name)
    }
    blink() {
      heard.push(`${this.name} blinks`)
    }
  }
  const [a, b] = [new Panel('a'), new Panel('b')]
  GEvent.on('test', a, a.refresh)
  GEvent.on('test', b, b.refresh)
  // Ignored, and a keeps its place before b. The next line does add a listener, as its callback
  // differs.
  GEvent.on('test', a, a.refresh)
  GEvent.on('test', a, a.blink)
  GEvent.dispatch('test')
  GEvent.off('test', a, a.refresh)
  GEvent.dispatch('test')
  expect(heard).toEqual(['a', 'b', 'a blinks', 'b', 'a blinks'])
})

test('held screens hear missed events later, in order; removed listeners hear nothing', () => {
  const heard: string[] = []
  const screen = (name: string) => (_: string, data: unknown) => heard.push(`${name} ${data}`)
  // Kept in constants because `off` finds a listener by the identity of its callback.
  const [behind, gone] = [screen('behind'), screen('gone')]
  GEvent.on('test', null, behind, true)
  GEvent.on('test', null, gone, true)
  GEvent.on('test', null, screen('pool'))
  GEvent.holdScreens()
  // A screen added after the hold is not held, so "fight" hears 1 and 2 at once.
  GEvent.on('test', null, screen('fight'), true)
  GEvent.dispatch('test', 1)
  GEvent.dispatch('test', 2)
  // Two events are already queued for "gone". The release skips them, as it delivers only to
  // listeners that are still registered.
  GEvent.off('test', null, gone)
  expect(heard.splice(0)).toEqual(['pool 1', 'fight 1', 'pool 2', 'fight 2'])
  GEvent.releaseScreens()
  GEvent.dispatch('test', 3)
  expect(heard).toEqual(['behind 1', 'behind 2', 'behind 3', 'pool 3', 'fight 3'])
})

test('only undefined counts as no data', () => {
  const listener = vi.fn()
  GEvent.on('test', null, listener)
  for (const data of [undefined, null, 0, false, '']) GEvent.dispatch('test', data)
  // For undefined and null the callback receives the name alone; 0, false and the empty string are
  // passed on.
  expect(listener.mock.calls).toEqual([['test'], ['test'], ['test', 0], ['test', false], ['test', '']])
})

test('adding or removing a listener during a dispatch takes effect from the next event on', () => {
  const heard: string[] = []
  const second = () => heard.push('second')
  const third = () => heard.push('third')
  const first = () => {
    heard.push('first')
    GEvent.off('test', null, first)
    // `on` and `off` replace the list instead of changing it, so the running dispatch still
    // reaches "second" and does not reach "third".
    GEvent.off('test', null, second)
    GEvent.on('test', null, third)
  }
  GEvent.on('test', null, first)
  GEvent.on('test', null, second)
  GEvent.dispatch('test')
  GEvent.dispatch('test')
  expect(heard).toEqual(['first', 'second', 'third'])
})

test('a listener that throws stops no other, and is logged whatever the log switches say', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const error = new Error('broken')
  const listener = vi.fn()
  // Added first, so the other listener is reached only if the loop survives the error.
  GEvent.on('test', null, () => {
    throw error
  })
  GEvent.on('test', null, listener)
  GEvent.dispatch('test')
  expect(listener).toHaveBeenCalledOnce()
  expect(log).toHaveBeenCalledWith(expect.any(String), error)
  // The shared clean-up here only removes listeners, so the spy is restored by hand.
  log.mockRestore()
})
