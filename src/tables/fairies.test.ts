/*
 * Pins the grade around rank-ups: level 26 stays at grade 5 until rank 2 makes it 6.
 */
import { expect, test } from 'vitest'
import { fairyGrade } from './fairies'

test.each([
  // level, rank, grade
  [1, 0, 0],
  [1, 1, 1],
  [5, 1, 1],
  [6, 1, 2],
  [25, 1, 5],
  [26, 1, 5],
  [26, 2, 6],
])('a fairy of level %i and rank %i has grade %i', (level, rank, grade) => {
  expect(fairyGrade({ level, rank })).toBe(grade)
})
