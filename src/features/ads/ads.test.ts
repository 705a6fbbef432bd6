/*
 * Feeds ad counts to the feature's own pool, with small tables in place of the real ones, and
 * checks gift level, progress and visits left.
 */
import { expect, it } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { ads } from './feature'

const pool = ads.pools!.myAdsDataPool!
GData.addPools(ads.pools!)

it("watched ads raise the gift level, and count towards today's limit", () => {
  const row = (id: number, time: number) => ({ id, ad_id: 1, time })
  startPlayer({
    RoleUpgrade: {},
    AD: { 1: { daily_limit: 5, daily_free: 0, cd: 300 } },
    ActDailyBenefits: { 1: row(1, 3), 2: row(2, 8), 3: row(3, -1) },
  })
  const after = (watched_num: number, ad_num: number) => {
    pool.onRespAd({ ads: [{ id: 1, free_num: 0, ad_num, cooldown: 0, watched_num }] })
    const { watched, needed } = pool.getCurLevelAdNum()
    return [pool.getCurAdGiftCfg().id, watched, needed, pool.todayNum]
  }
  expect([pool.getCurAdGiftCfg().id, pool.todayNum], 'before the first').toEqual([1, 5])
  expect(after(2, 2)).toEqual([1, 2, 3, 3])
  // The third ad completes level 1, so level 2 starts at 0 of 8 - 3 = 5.
  expect(after(3, 3)).toEqual([2, 0, 5, 2])
  expect(after(8, 5)).toEqual([3, 0, 0, 0])
  // The count goes on at the last level: 90 - 8 = 82.
  expect(after(90, 6)).toEqual([3, 82, 0, 0])
})
