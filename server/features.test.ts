/*
 * Checks the order that `inOrder` gives to small made-up maps of features, and its errors for a
 * cycle and for an unknown name.
 */
import { expect, it } from 'vitest'
import { inOrder } from './features'

it('puts features after those that they name, and the ones marked as last at the end', () => {
  const features = new Map(
    Object.entries({
      attributes: { last: true as const },
      bag: { after: ['notes'] },
      notes: { after: ['unlock', 'wings'] },
      role: { after: [] },
      unlock: { after: ['role'] },
      wings: {},
    }),
  )
  // `wings` names nothing, so it waits for `unlock`, which waits for `role`.
  expect(inOrder(features)).toEqual(['role', 'unlock', 'wings', 'notes', 'bag', 'attributes'])
  expect(() => inOrder(new Map([['a', { after: ['a'] }]]))).toThrow('depend on each other')
  expect(() => inOrder(new Map([['a', { after: ['b'] }]]))).toThrow('depends on b')
})
