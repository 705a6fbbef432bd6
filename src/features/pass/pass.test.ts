/*
 * Tests the pass pool against small tables: the states of the levels, and which task of each chain
 * is listed in what order. start sets up tables, score and pass data anew, so a case doesn't
 * depend on the one before.
 */
import { expect, it } from 'vitest'
import type { RespWarTokenData } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { MyTaskDataPool } from '../../hud/task/MyTaskDataPool'
import { LevelState, MyActivityPassDataPool } from './MyActivityPassDataPool'

const [points, kind] = [33, 16]
const pool = new MyActivityPassDataPool()

const task = (id: number, count: number, pre_task = 0) => ({ id, count, pre_task, typp: kind })
/**
 * Levels 1, 2 and 3 need 0, 300 and 600 points.
 */
const level = (slot: number) => ({ slot, param: 300 * (slot - 1), order_shop: slot })

function start(score: number, data: Partial<RespWarTokenData> = {}) {
  startPlayer({
    OrderTask: { 1: { exp_id: points, order_shop: 9, show_task: '1|11|21', task_id: '1|2|3|11|12|21' } },
    WarOrder: { '1_1': level(1), '1_2': level(2), '1_3': level(3) },
    Task: Object.fromEntries(
      [task(1, 10), task(2, 20, 1), task(3, 30, 2), task(11, 10), task(12, 20, 11), task(21, 10)].map(row => [
        row.id,
        row,
      ]),
    ),
  })
  GData.addPools({ myTaskDataPool: new MyTaskDataPool() })
  GData.myUserInfoPool.onRespCoin({ coins: [{ id: points, num: score }] })
  // The pool is shared by the cases, so it is cleared before it gets new data.
  pool.init()
  pool.onRespWarTokenData({ token_type: 1, rmb_recharged: 0, free_dealed: [], rmb_dealed: [], ...data })
}

it('a level is claimable when it is reached, and again when the player then buys the pass', () => {
  const states = () => pool.levels.map(each => pool.stateOf(each))
  const { AHEAD, CLAIMABLE, TAKEN } = LevelState
  start(300, { free_dealed: [1] })
  expect([states(), pool.currentIndex]).toEqual([[TAKEN, CLAIMABLE, AHEAD], 1])
  // Nothing is claimable now, so currentIndex falls back to the first level whose param is at
  // least 300, at index 1.
  start(300, { free_dealed: [1, 2] })
  expect([states(), pool.currentIndex]).toEqual([[TAKEN, TAKEN, AHEAD], 1])
  // One point short of level 2. Level 1 is claimable again, as its paid rewards are still open.
  start(299, { rmb_recharged: 1, free_dealed: [1] })
  expect([states(), pool.levelAt(599)]).toEqual([[CLAIMABLE, AHEAD, AHEAD], 2])
})

it('the current task of each chain is listed, sorted by progress, with finished chains last', () => {
  start(0)
  const quests = [
    ...[
      { id: 1, count: 10, rewarded: 1 },
      { id: 2, count: 12, rewarded: 0 },
      { id: 3, count: 12, rewarded: 0 },
    ],
    ...[
      { id: 11, count: 10, rewarded: 0 },
      { id: 12, count: 10, rewarded: 0 },
    ],
    { id: 21, count: 10, rewarded: 1 },
  ]
  // Task 11 is full with 10 of 10 and comes before task 2 with 12 of 20. Task 21 has been claimed
  // and ends its chain, so it goes last.
  GData.myTaskDataPool.onRespQuest({ quests })
  expect(pool.tasks.map(({ task, place, length }) => [task.id, place, length])).toEqual([
    [11, 1, 2],
    [2, 2, 3],
    [21, 1, 1],
  ])
})
