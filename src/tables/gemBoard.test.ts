/*
 * Checks which cells a gem's pattern covers and what a drawing's effects add up to.
 */
import { expect, test } from 'vitest'
import { countSet, coveredCells, drawingAttributes } from './gemBoard'

// Anchor 3 is row 0, column 3, so pattern indexes 0, 1 and 3 land on cells 3, 4 and 8.
test.each([
  ['from its corner', [1, 1, 0, 1, 0, 0, 0, 0, 0], 3, [3, 4, 8]],
  ['over the right edge', [1, 1, 0, 1, 0, 0, 0, 0, 0], 4, undefined],
  ['over the lower edge', [1, 1, 0, 1, 0, 0, 0, 0, 0], 24, undefined],
  ['one cell in the last place', [1, 0, 0, 0, 0, 0, 0, 0, 0], 24, [24]],
  ['with an empty corner', [0, 2, 0, 2, 2, 2, 0, 2, 0], 0, [1, 5, 6, 7, 11]],
  ['beside the board', [1, 0, 0, 0, 0, 0, 0, 0, 0], -1, undefined],
])('a gem covers cells %s', (_, shape, anchor, cells) => {
  const covered = coveredCells(shape, anchor)
  expect(covered && [...covered.keys()]).toEqual(cells)
})

test('a drawing gives effects for cells, for each gem, and once for a full board', () => {
  const drawing = {
    base_effect: [
      [1, 2, 16],
      [2, 1, 50],
      [3, 1, 90],
      [0, 1, 1],
    ],
    extra_effect: [
      [1, 2, 1000],
      [2, 5, 12],
      [7, 8, 1],
    ],
  }
  const row = [1, 1, 1, 2, 2]
  const full = Array.from({ length: 5 }, () => row)
  // Attribute 1 gets 500 from ten cells of colour 2, plus 25 for the total at index 0; kind 7 adds
  // nothing.
  expect(drawingAttributes(drawing, countSet(full))).toEqual([
    { id: 2, value: 15 * 16 + 1000 },
    { id: 1, value: 10 * 50 + 25 },
    { id: 5, value: 60 },
  ])
  const almost = [...full.slice(1), row.slice(1)]
  // One cell of colour 1 is gone, so 24 are covered and the full-board 1000 drops out.
  expect(drawingAttributes(drawing, countSet(almost))[0]).toEqual({ id: 2, value: 14 * 16 })
  expect(drawingAttributes(drawing, countSet([]))).toEqual([])
})
