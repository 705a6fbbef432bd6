/*
 * Checks the filter and the order of the share list with five quests, each of which has its own
 * share row.
 */
import { expect, it } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { task } from '../../hud/task/feature'
import { TaskType } from '../../tables'
import { faceBook } from './feature'

it('lists shares with a quest, claimed ones last, and leaves out visits without a page', () => {
  GData.addPools({ ...task.pools, ...faceBook.pools })
  const row = { count: 3, typp: TaskType.FACEBOOK_ALL }
  startPlayer({
    RoleUpgrade: {},
    Task: { 11: row, 12: row, 13: row, 14: row, 15: row },
    Share: Object.fromEntries(
      [1, 2, 3, 4, 5].map(id => [id, { id, task: 10 + id, link: id < 5 ? 'page' : '' }]),
    ),
  })
  const quest = (id: number, count: number, rewarded = 0) => ({ id, count, rewarded })
  // Quest 13 is not sent, so share 3 drops out, and share 5 has no link. Shares 2 and 4 keep their
  // table order, and the claimed share 1 moves behind them.
  GData.myTaskDataPool.onRespQuest({ quests: [quest(11, 3, 1), quest(12, 0), quest(14, 3), quest(15, 0)] })
  expect(GData.myFaceBookDataPool.getFacebookTaskCfg().map(({ id }) => id)).toEqual([2, 4, 1])
})
