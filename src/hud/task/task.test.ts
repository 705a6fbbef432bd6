/*
 * Plays server messages into the quest feature's handlers and checks the pool and red point counts
 * that follow. The pool and the red points are registered once for the whole file, while every
 * test starts a new player with a small Task table. In that table each quest needs a count of 3,
 * and the type of its row decides which group it belongs to.
 */
import { beforeEach, expect, it } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { TaskType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { task } from './feature'

const quest = (id: number, count = 0, rewarded = 0) => ({ id, count, rewarded })
const receive = (...quests: ReturnType<typeof quest>[]) => task.hub!.RespQuest!({ quests })

GRedPoint.init()
GRedPoint.add(task.redPoints!)
GData.addPools(task.pools!)

beforeEach(() => {
  const row = (typp: number) => ({ count: 3, typp })
  const main = Object.fromEntries([8, 9, 10].map(id => [id, row(TaskType.MAIN)]))
  const shares = { 21: row(TaskType.FACEBOOK_ALL), 22: row(TaskType.FACEBOOK_DAY) }
  const stages = { 31: row(TaskType.GUANQIA_TASK), 32: row(TaskType.GUANQIA_TASK) }
  startPlayer({ RoleUpgrade: {}, Task: { ...main, ...shares, ...stages, 41: row(99) } }).isLogin = true
})

it('follows the main line by id: a claimed quest is replaced by the next', () => {
  const pool = GData.myTaskDataPool
  expect(pool.getMainTaskInfo()).toBeNull()
  // The quests arrive out of order. Quest 8 is claimed and leaves the map, and quest 9 has 3 of 3,
  // so it is current and lights the point.
  receive(quest(10), quest(9, 3), quest(8, 1, 1))
  expect([...pool.taskMap.keys()]).toEqual([9, 10])
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_ZHUXIAN)).toBe(1)
  // Claiming 9 makes 10 current, which stands at 0 of 3, so the point goes out.
  receive(quest(9, 3, 1))
  expect(pool.getMainTaskInfo()?.id).toBe(10)
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_ZHUXIAN)).toBe(0)
  receive(quest(10, 3, 1))
  expect(pool.getMainTaskInfo()).toBeNull()
})

it('keeps claimed quests of other kinds, and drops ids that no table has', () => {
  const pool = GData.myTaskDataPool
  // Id 77 has no row in the table. Quest 31 is past its target with 4 of 3 and still counts as
  // claimable.
  receive(quest(22), quest(77), quest(41), quest(21, 3, 1), quest(31, 4))
  expect([...pool.facebookTaskMap.values()]).toEqual([quest(21, 3, 1), quest(22)])
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_STAGE_TASK)).toBe(1)
  receive(quest(31, 4, 1), quest(32, 2))
  expect(GRedPoint.getRedPointCnt(RedPoint.MODULE_STAGE_TASK)).toBe(0)
  GData.initDynamicData()
  expect(pool.facebookTaskMap.size + pool.stageTaskMap.size).toBe(0)
})

it('replaces the learned abilities with a full list, and adds single ones', () => {
  const { RespStageActivation, RespBuyStageActivation } = task.hub!
  RespStageActivation!({ bought_id: [1, 2] })
  RespStageActivation!({ bought_id: [4] })
  RespBuyStageActivation!({ id: 3 })
  expect(GData.myTaskDataPool.stageActivation).toEqual([4, 3])
})
