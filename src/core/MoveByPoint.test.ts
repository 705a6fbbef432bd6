/*
 * Drives `MoveByPoint` in time steps of 1 and compares the whole-pixel positions that the target
 * receives.
 */
import { expect, test } from 'vitest'
import { MoveByPoint } from './MoveByPoint'

test.each([
  { name: 'the last step passes the end', to: [10, 0], speed: 3, steps: ['3 0', '6 0', '9 0', '12 0'] },
  { name: 'parts of a pixel add up', to: [2, 0], speed: 0.4, steps: ['0 0', '0 0', '1 0', '1 0', '2 0'] },
  { name: 'backwards and across', to: [-6, 8], speed: 5, steps: ['-3 4', '-6 8'] },
  { name: 'nowhere to go', to: [0, 0], speed: 5, steps: ['0 0'] },
])('$name', ({ to, speed, steps }) => {
  const taken: string[] = []
  const mover = new MoveByPoint()
  mover.init({ target: { onMoveStep: (x, y) => taken.push(`${x} ${y}`) } })
  // Without a segment the mover is done at once and reports no position, so `taken` stays empty.
  expect(mover.onMove(1)).toBe(true)
  mover.setStartInfo({ fromX: 0, fromY: 0, toX: to[0]!, toY: to[1]!, speed })
  while (!mover.onMove(1));
  expect(taken).toEqual(steps)
})
