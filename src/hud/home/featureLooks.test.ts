/*
 * Pins that a higher level raises the stage, and that at level 26 rank 0 is one stage above rank
 * 1.
 */
import { expect, test } from 'vitest'
import { fairyStage } from './featureLooks'

test('the stage of a fairy follows its level and its rank', () => {
  const stages = [
    [1, 0],
    [2, 0],
    [6, 0],
    [26, 1],
    [26, 0],
    [51, 2],
    [51, 1],
  ].map(([level, rank]) => fairyStage(level!, rank!))
  expect(stages).toEqual([0, 1, 2, 5, 6, 10, 11])
})
