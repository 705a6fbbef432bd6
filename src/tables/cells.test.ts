/*
 * Feeds raw cells to the list parsers of `MyDataHelper`, which the cases pick by name from one
 * shared table.
 */
import { expect, it } from 'vitest'
import { MyDataHelper } from './cells'

/**
 * `toEqual` counts NaN as equal to NaN, so unreadable and missing parts can be compared directly.
 */
const { NaN: none } = Number
const item = (itemclazz: number, itemid: number, count: number) => ({ itemclazz, itemid, count })

const lists = {
  analysisNumList: MyDataHelper.analysisNumList,
  analysisStrList: MyDataHelper.analysisStrList,
  analysisTwoNumList: MyDataHelper.analysisTwoNumList,
  analysisCostItemList: MyDataHelper.analysisCostItemList,
  analysisAttrList: MyDataHelper.analysisAttrList,
  analysisDrawList: MyDataHelper.analysisDrawList,
}

it.each(Object.entries(lists))('%s takes every form of an empty cell', (_, parse) => {
  for (const cell of [undefined, null, '', '-1', 0, -1, false]) expect(parse(cell)).toEqual([])
  // Only the exact text is empty; the trailing space makes it one entry, [-1] for numbers.
  expect(parse('-1 ')).toHaveLength(1)
})

// In `1#100#5|` the last entry is empty: its split gives [0], so the class is 0, while id and
// count are missing and thus NaN.
it.each<[keyof typeof lists, unknown, unknown]>([
  ['analysisNumList', 5, [5]],
  ['analysisNumList', '1||3', [1, 0, 3]],
  ['analysisNumList', '1|2|', [1, 2, 0]],
  ['analysisNumList', 'a| 2 ', [none, 2]],
  ['analysisTwoNumList', '1#2|3', [[1, 2], [3]]],
  ['analysisTwoNumList', '1#|2', [[1, 0], [2]]],
  ['analysisCostItemList', '1#100#5|', [item(1, 100, 5), item(0, none, none)]],
  ['analysisCostItemList', '1#100', [item(1, 100, none)]],
  ['analysisCostItemList', '1#100#5#9', [item(1, 100, 5)]],
  [
    'analysisAttrList',
    '3#250|4#10',
    [
      { id: 3, value: 250 },
      { id: 4, value: 10 },
    ],
  ],
  ['analysisDrawList', '2#50', [{ id: 2, prob: 50 }]],
  ['analysisStrList', 'a||b|', ['a', '', 'b', '']],
])('%s reads %j', (parse, cell, value) => {
  expect(lists[parse](cell)).toEqual(value)
})

it('splits texts at other separators, and makes an item of a group', () => {
  expect(MyDataHelper.analysisStrList('x##y', '##')).toEqual(['x', 'y'])
  expect(MyDataHelper.analysisStrList('x##y', '#')).toEqual(['x', '', 'y'])
  // The group has no third number, so `count` is undefined, which `toEqual` treats like an absent
  // key.
  expect(MyDataHelper.buildItemDataByArr([2, 30])).toEqual({ itemclazz: 2, itemid: 30 })
})
