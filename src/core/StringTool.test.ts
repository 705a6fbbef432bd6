/*
 * Checks the edge cases of number texts, templates and sorting. The tables pair an input with its
 * exact text, many of them at a limit where the unit or wording changes.
 */
import { expect, test } from 'vitest'
import { SortHelper } from './SortHelper'
import { StringTool } from './StringTool'

// A unit begins only above its limit, so 1e6 is still 1000K and one more gives 1.0M. Exact
// multiples drop the decimals: 10K, but 12.0K for 12_040.
test.each([
  [9999.9, 1, '9999'],
  [10_000, 1, '10K'],
  [86_400, 1, '86.4K'],
  [86_400, 0, '86K'],
  [12_040, 1, '12.0K'],
  [1e6, 1, '1000K'],
  [1e6 + 1, 1, '1.0M'],
  [2.5e9, 1, '2.5B'],
  [1e12, 1, '1000B'],
  [1.99e13, 1, '19.9T'],
  [7e15, 1, '7aa'],
  [4e24, 1, '4uu'],
  [undefined, 1, ''],
])('%d with %d decimals is shown as %s', (value, decimals, text) => {
  expect(StringTool.formatNumberThousand(value, decimals)).toBe(text)
})

test.each([
  [0, '零'],
  [10, '十'],
  [20, '二十'],
  [105, '一百零五'],
  [110, '一百一十'],
  [1000, '一千'],
  [10_000, '一万'],
  [100_000_000, '一亿'],
  [100_010_203, '一亿零一万零二百零三'],
])('%d is %s', (value, text) => {
  expect(StringTool.convertToChinaNum(value)).toBe(text)
})

test.each([
  ['', false],
  ['.5', true],
  ['5.', false],
  ['-1e5', true],
  ['1 ', false],
  [5, true],
  [null, false],
])('isNumeric of %j is %s', (value, isNumeric) => {
  expect(StringTool.isNumeric(value)).toBe(isNumeric)
})

test('numbers are cut or padded to their width', () => {
  expect([StringTool.repairNumber(5), StringTool.repairNumber(123)]).toEqual(['05', '23'])
  expect([StringTool.formatDecimal2(1.99, 1), StringTool.formatDecimal2(12, 2)]).toEqual(['1.9', '12.00'])
  // Unlike `formatDecimal2`, which cuts 1.99 to 1.9, this one rounds.
  expect(StringTool.formatDecimal(1.96)).toBe('2.0')
})

test('each value replaces the first place of its position, and is not parsed itself', () => {
  // `$&` would insert the matched place if the value were used as a replacement string.
  expect(StringTool.paramFormat('{0} gives {1} to {0}, {2}', ['{1}$&', 5])).toBe('{1}$& gives 5 to {0}, {2}')
})

test('records are sorted by several keys', () => {
  const rows = [
    { a: 1, b: 2 },
    { a: 2, b: 9 },
    { a: 1, b: 1 },
  ]
  // The single flag makes `a` descending; `b` has none and ascends.
  expect(SortHelper.sortOn([...rows], ['a', 'b'], [true])).toEqual([rows[1], rows[2], rows[0]])
  const boxed = rows.map(row => ({ row }))
  expect(SortHelper.sortOnEx(boxed, 'row', ['b']).map(({ row }) => row.b)).toEqual([1, 2, 9])
})
