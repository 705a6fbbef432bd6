/*
 * Checks the rune pool by feeding messages through the hub handlers and reading the results. The
 * steps build on each other: pieces and runes come first, then a slot, a higher level and a bond,
 * and init clears everything at the end.
 */
import { expect, it } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { fuShi } from './feature'
import { fuShiHub } from './fuShiHub'

const pool = fuShi.pools!.myFuShiDataPool!
// The hub and the test must work on the same pool instance.
GData.addPools(fuShi.pools!)

it('knows the status of each rune, the next free slot, and the attributes from runes and bonds', () => {
  const rune = { quality: 3, attr: '1#100', attr_level: '1#10|3#5' }
  // Costs are 30, 6 and 8 at levels 0, 1 and 2. There is no row 3_3, so level 2 is the last.
  const levels = Object.fromEntries([30, 6, 8].map((cost, level) => [`3_${level}`, { cost }]))
  const user = startPlayer({
    Config: { 32: { id: 32, parameter: '10#50#20#30' } },
    Item: { 61: { id: 61 } },
    Rune: Object.fromEntries([1, 2, 3, 4, 5].map(id => [id, { ...rune, id, debris: 60 + id }])),
    RuneLevel: levels,
    RuneTrammels: {
      '2_1': { group: 2, attr: '2#5' },
      '1_1': { group: 1, attr: '1#7' },
      '1_2': { group: 1, attr: '1#9' },
    },
  })
  // Level 25 opens slots 0 and 2, which need 10 and 20, but not slots 1 and 3, which need 50 and
  // 30.
  user.level = 25
  const hold = (...coins: [id: number, num: number][]) =>
    user.onRespCoin({ coins: coins.map(([id, num]) => ({ id, num })) })
  // Items 61 to 65 are the pieces of runes 1 to 5. Rune 1 has exactly its 30, rune 2 lacks one,
  // rune 3 has its 6 and rune 4 lacks one.
  hold([61, 30], [62, 29], [63, 6], [64, 5], [65, 99])
  fuShiHub.RespRune!({
    runes: [
      { id: 3, level: 1 },
      { id: 4, level: 1 },
      { id: 5, level: 2 },
    ],
  })
  expect(pool.getRuneStatus().map(({ status }) => status)).toEqual([3, 1, 4, 2, 4])
  expect(
    pool.allFuShi.map(row => pool.canLevelUp(row)),
    'the last has no next level',
  ).toEqual([...[true, false, true, false, false]])
  fuShiHub.RespEquipedRune!({ rune_id: [5, 0, 0, 0] })
  expect(pool.getRuneStatus()[4]!.status).toBe(5)
  expect(pool.getEmptySlot(), 'the second opens later than the third').toBe(2)
  fuShiHub.RespRune!({ runes: [{ id: 3, level: 2 }] })
  // Runes 3, 4 and 5 are at levels 2, 1 and 2, five levels in all. Attribute 1 is 3 × 100 + 5 × 10
  // = 350, attribute 3 is 5 × 5 = 25.
  expect(pool.getAttrs()).toEqual([
    { id: 1, value: 350 },
    { id: 3, value: 25 },
  ])

  fuShiHub.RespRuneCombo!({ runes: [{ group: 1, level: 2 }] })
  // Group 1 comes first although the table lists group 2 before it.
  expect(pool.jibanInfoList).toEqual([
    { group: 1, level: 2 },
    { group: 2, level: 0 },
  ])
  // A bond gives the value of its current level alone, 9 and not 7 + 9, and group 2 at level 0
  // adds nothing.
  expect(pool.getBondAttrs()).toEqual([{ id: 1, value: 9 }])
  pool.init()
  expect([pool.equipedRune, pool.getAttrs(), pool.getBondAttrs()]).toEqual([[0, 0, 0, 0], [], []])
})
