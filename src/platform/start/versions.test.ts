/*
 * Checks the ordering of versions and the rounding of sizes.
 */
import { expect, it } from 'vitest'
import { compareVersions, sizeText } from './versions'

it.each([
  ['1.0.9', '1.0.10', -1],
  ['1.0', '1.0.0', -1],
  ['1.0.1', '1.0', 1],
  ['2.0', '1.9.9', 1],
  ['1.2.3', '1.2.3', 0],
])('version %s against %s', (local, remote, sign) => {
  expect(Math.sign(compareVersions(local, remote))).toBe(sign)
})

it('sizes are rounded up', () => {
  const megabyte = 1024 * 1024
  // The unit is chosen before rounding, so one byte under a megabyte gives 1024K, not 1M.
  expect([1, megabyte - 1, megabyte, megabyte + 1].map(sizeText)).toEqual(['1K', '1024K', '1M', '2M'])
})
