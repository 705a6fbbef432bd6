/*
 * Checks how handlers pass on arguments and when they return to the shared pool. Recovery takes
 * effect on a later tick, so the tests move the engine clock by hand.
 */
import { expect, test, vi } from 'vitest'
import { clock } from '../engine/clock'
import { Handler } from './Handler'

// A list is spread into separate arguments. Null and undefined add nothing, but `false` is a value
// and is passed on.
test.each([
  [
    ['a', 'b'],
    ['c', 'd'],
    ['a', 'b', 'c', 'd'],
  ],
  [['a', 'b'], 'c', ['a', 'b', 'c']],
  [null, ['c', 'd'], ['c', 'd']],
  [['a', 'b'], undefined, ['a', 'b']],
  [null, false, [false]],
])('bound %j with data %j calls with %j', (bound, data, args) => {
  const method = vi.fn()
  Handler.create(null, method, bound).runWith(data)
  expect(method).toHaveBeenCalledExactlyOnceWith(...args)
})

test('a once-handler can be reused one tick after its run', () => {
  const owner = { greet: vi.fn(() => 'hello') }
  const handler = Handler.create(owner, owner.greet)
  expect(handler.run()).toBe('hello')
  // The run has already recovered the handler, so this second call must not put it in the pool
  // twice, which the three creations below would reveal.
  handler.recover()
  expect(Handler.create(null, vi.fn())).not.toBe(handler)
  clock.advance(2)
  expect(handler.run()).toBeUndefined()
  const later = [Handler.create(null, vi.fn()), Handler.create(null, vi.fn()), Handler.create(null, vi.fn())]
  expect(later.filter(each => each === handler)).toHaveLength(1)
  expect(owner.greet).toHaveBeenCalledOnce()
})

test('a once-handler that is set up again during its run stays with its owner', () => {
  const second = vi.fn()
  // `setTo` gives the handler a new use number, so the end of the running call no longer recovers
  // it.
  const handler: Handler = Handler.create(null, () => handler.setTo(null, second, null, true))
  handler.run()
  clock.advance(2)
  handler.run()
  expect(second).toHaveBeenCalledOnce()
})

test('a permanent handler runs until it is recovered', () => {
  const method = vi.fn()
  const handler = Handler.create(null, method, null, false)
  handler.run()
  clock.advance(2)
  handler.run()
  handler.recover()
  clock.advance(2)
  handler.run()
  expect(method).toHaveBeenCalledTimes(2)
})
