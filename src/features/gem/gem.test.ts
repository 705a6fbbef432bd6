/*
 * Tests the pool together with its hub, the moves on the board and the order of the bag. Messages
 * go straight into the hub or the pool, without a server, and the results are read back from the
 * pool. One pool instance, registered below, serves the whole run, while the small tables are set
 * up again before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Gem } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { moveGem } from './board'
import { gem } from './feature'
import { sortGems } from './gemBag'
import { gemHub } from './gemHub'

const pool = gem.pools!.myGemDataPool!
GData.addPools(gem.pools!)

/**
 * Fills the shape with zeros up to nine cells, three to a row: `gemOf(2, 401, 2, 2)` has two cells
 * of colour 2 side by side in the top row.
 */
const gemOf = (id: number, conf_id: number, ...shape: number[]): Gem => ({
  id,
  conf_id,
  shape: [...shape, ...Array(9 - shape.length).fill(0)],
})
const scheme = (id: number, info: [slot: number, gem: number][] = [], drawing = 1, nickname = '') => ({
  id,
  drawing,
  nickname,
  info: info.map(([slot, gem]) => ({ slot, gem })),
})

beforeEach(() => {
  startPlayer({
    Config: { 61: { id: 61, parameter: '3' } },
    Gem: { 101: { level: 1 }, 102: { level: 1 }, 401: { level: 4 } },
    GemDrawing: {
      1: { quality: 2, usable: 0, base_effect: '0#1#40', extra_effect: '2#1#5' },
      2: { quality: 6, usable: 4, base_effect: '2#3#7' },
    },
  })
})

it('complete lists arrive without an event, changes with one', () => {
  const events: string[] = []
  for (const name of ['EVENT_GEM_INFO', 'EVENT_FANGAN_INFO', 'EVENT_TUZHI_INFO'] as const)
    GEvent.on(name, null, () => events.push(name))
  const old = gemOf(1, 101, 1)
  gemHub.RespGem!({ reason: 0, gems: [old, gemOf(2, 401, 2, 2)] })
  gemHub.RespGemDrawing!({ reason: 0, drawing: [1] })
  gemHub.RespGemScheme!({
    reason: 0,
    def_scheme: 3,
    schemes: [
      scheme(
        3,
        [
          [0, 1],
          [5, 2],
          [9, 77],
        ],
        1,
        '冰',
      ),
    ],
  })
  expect(events).toEqual([])
  expect(pool.getFangAnList()).toEqual(['默认方案1', '默认方案2', '冰', '默认方案4', '默认方案5'])
  expect(pool.getGemAttrs(), 'three cells, two gems; the third is not his').toEqual([{ id: 1, value: 130 }])

  gemHub.RespGem!({ reason: 1, gems: [gemOf(1, 101, 3), gemOf(3, 102, 1)] })
  gemHub.RespGemDrawing!({ reason: 1, drawing: [2] })
  gemHub.RespGemScheme!({
    reason: 1,
    def_scheme: 3,
    schemes: [
      scheme(
        3,
        [
          [0, 1],
          [5, 2],
        ],
        2,
      ),
    ],
  })
  expect(events).toEqual(['EVENT_GEM_INFO', 'EVENT_TUZHI_INFO', 'EVENT_FANGAN_INFO'])
  // Gem 1 is replaced in its place and gem 3 is appended, so the first cells read 3, 2, 1.
  expect(pool.getGemList(0).map(({ shape }) => shape[0])).toEqual([3, 2, 1])
  expect(pool.isBagFull).toBe(true)
  expect(pool.getTuZhiList()).toEqual([1, 2])
  // Drawing 2 requires level 4, so gem 1 with level 1 drops out. The two cells of gem 2 give 2 × 7
  // = 14.
  expect(pool.getGemAttrs(), 'only the gem of level 4 counts').toEqual([{ id: 3, value: 14 }])
  expect(pool.hasUnUseAbleGem()).toBe(true)
  // A complete list empties the schemes first, so the gems of scheme 3 are gone although the
  // message names no scheme.
  gemHub.RespGemScheme!({ reason: 0, def_scheme: 1, schemes: [] })
  expect([pool.isInAllFangAn(1), pool.getGemAttrs()]).toEqual([false, []])
})

it('a gem can move onto a part of its old place, and is never on the board twice', () => {
  pool.onRespGem({ reason: 0, gems: [gemOf(1, 101, 1, 1), gemOf(2, 101, 2)] })
  // Gem 1 covers cells 0 and 1, and gem 2 covers cell 2.
  const board = moveGem(moveGem([], 1, 0)!, 2, 2)!
  expect(moveGem(board, 1, 1), 'on the other one').toBeUndefined()
  expect(moveGem(board, 1, 4), 'over the edge').toBeUndefined()
  expect(moveGem(board, 2, 1), 'under the other one').toBeUndefined()
  // A cell outside 0 to 24 takes the gem off the board.
  const free = moveGem(board, 2, -1)!
  expect(free).toEqual([{ slot: 0, gem: 1 }])
  // Its own old cells don't block a gem: this one goes from cells 0 and 1 to 1 and 2.
  expect(moveGem(free, 1, 1)).toEqual([{ slot: 1, gem: 1 }])
  expect(moveGem(free, 2, 25), 'was not there').toBeUndefined()
  expect(moveGem(free, 99, 5), 'not his').toBeUndefined()
})

it('gems are sorted by level, colour and kind, and only the level filter hides any', () => {
  const gems = [gemOf(1, 102, 2, 1), gemOf(2, 101, 1), gemOf(3, 401, 1), gemOf(4, 101, 2, 2)]
  const ids = (level: number, colour: number) => sortGems(gems, level, colour).map(({ id }) => id)
  // Gems 2 and 4 are of the same kind, so they keep their order from the input.
  expect(ids(0, 0)).toEqual([3, 2, 4, 1])
  // Within level 1, gem 4 has two cells of colour 2, gem 1 has one and gem 2 none.
  expect(ids(0, 2)).toEqual([3, 4, 1, 2])
  expect(ids(1, 0)).toEqual([2, 4, 1])
  vi.restoreAllMocks()
})
