/*
 * Checks the pool's rules for rewards and trophies against small made-up tables. Both tests share
 * one pool, which is set up again before each, and `tower` writes the progress straight into its
 * data without a server answer.
 */
import { beforeEach, expect, it } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { MyWujinDataPool } from './MyWujinDataPool'

const pool = new MyWujinDataPool()
/**
 * Floors 5 and 10 get `flag` 1, which makes them the milestones.
 */
const floor = (id: number) => ({
  id,
  order: id,
  flag: id % 5 ? 0 : 1,
  first_reward: '1#2#50',
  reward: '1#31#6',
})
const trophy = (id: number, group: number) => ({ id, group, param1: group, param2: 100 * id, lv_limit: 5 })
const tower = (id: number, best: number, week_best: number) =>
  Object.assign(pool.endlessData, { id, best, week_best })

beforeEach(() => {
  startPlayer({
    EndlessTower: Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map(id => [id, floor(id)])),
    EndlessTrophy: { 1: trophy(1, 2), 2: trophy(2, 2), 3: trophy(3, 5), 4: trophy(4, 7) },
    BasicAttribute: { 5: { id: 5, show_position: '1|1', attributetype: 1 } },
  })
  pool.init()
})

it('previews the reward of the next floor: one part is paid once ever, the other once a week', () => {
  const next = () => [pool.getReawdNext().first, pool.getReawdNext().reward.length]
  // The next floor is 4. It was never won, so both parts are due: one that is paid once, and two
  // in all.
  tower(3, 3, 3)
  expect(next()).toEqual([1, 2])
  // The best of 8 covers floor 4, so the single payment is gone. This week's best is still 3, so
  // the weekly part remains.
  tower(3, 8, 3)
  expect(next()).toEqual([0, 1])
  // Floor 4 was won this week too: nothing is left to earn, and it can be skipped.
  tower(3, 8, 8)
  expect([next(), pool.unlockSkip()]).toEqual([[0, 0], true])

  // Milestone 5 lies below the best of 8, so the next one is 10.
  expect(pool.getMilestone()?.id, 'the last one is paid').toBe(10)
  expect(pool.getReawdByBest().first).toBe(1)
  tower(10, 10, 10)
  expect([pool.getFightInfo(), pool.getMilestone(), next()]).toEqual([null, undefined, [0, 0]])
})

it("adds the trophies to the hero's attributes, sorts them by place, and lists one of each excluded group", () => {
  GData.myUserInfoPool.onRespRoleAttr({ attr: [{ idx: 5, val: 40 }] })
  const trophies = [
    { slot: 1, id: 3, level: 2 },
    { slot: 0, id: 4, level: 1 },
  ]
  // The trophies come in the wrong order on purpose. `unlocked_slot` 1 is an index and means two
  // places, so two trophies fill them.
  pool.onRespEndlessTrophies({ disable_group: [5, 2], trophies, unlocked_slot: 1 })
  expect(pool.selectedTrophy.map(({ id }) => id)).toEqual([4, 3])
  // Group 2 holds trophies 1 and 2 but is listed once, by trophy 1.
  expect(pool.banTrophy.map(({ id }) => id)).toEqual([1, 3])
  expect([pool.isFull, pool.getTrophyLevel(3), pool.getTrophyLevel(1)]).toEqual([true, 2, 0])
  // Attribute 5 is 40 of the hero's own plus 2 levels of 300. Attribute 7 has no base value and
  // gets 1 level of 400.
  expect(pool.getRoleAttr()).toEqual([
    { id: 5, value: 640 },
    { id: 7, value: 400 },
  ])
})
