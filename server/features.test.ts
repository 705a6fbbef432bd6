import { expect, it } from 'vitest'
import { inOrder } from './features'

it('puts features behind those that they name, and sums behind all', () => {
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
  expect(inOrder(features)).toEqual(['role', 'unlock', 'wings', 'notes', 'bag', 'attributes'])
  expect(() => inOrder(new Map([['a', { after: ['a'] }]]))).toThrow('wait for each other')
  expect(() => inOrder(new Map([['a', { after: ['b'] }]]))).toThrow('no feature b')
})
