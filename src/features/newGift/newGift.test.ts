/*
 * Checks when `isShowNewGift` lets the offer open, using the feature's own pool, a few table rows
 * and a clock that is moved to each return.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { FunctionUnLockType } from '../../tables'
import { newGift } from './feature'

const pool = newGift.pools!.myNewGiftDataPool!
GData.addPools(newGift.pools!)
afterEach(() => {
  vi.useRealTimers()
})

it('the offer opens once after six hours away or on a new day, while a pack is left', () => {
  const hour = 3600
  // Noon in local time. A return at 20 after 7 hours stays within the day, while one at 1 after 2
  // hours began the day before.
  const noon = new Date(2027, 0, 15, 12).getTime() / 1000
  // Only pack 1 exists, so a player who has bought one pack has none left.
  startPlayer({ RoleUpgrade: {}, ActPlayerBenefits: { 1: { shop_id: 9 } }, Shop: { 9: { id: 9 } } })
  /** `at` is the hour of the return, `away` the number of hours away. */
  const comesHome = (at: number, away: number, bought: number[] = []) => {
    // Clears the once-per-login flag, so each call counts as a new login.
    pool.init()
    vi.setSystemTime((noon + (at - 12) * hour) * 1000)
    GServer.systemTime = noon + (at - 12) * hour
    GData.myUserInfoPool.lastLogoutTime = GServer.systemTime - away * hour
    pool.onRespGiftShopData({ bought_id: bought })
    return pool.isShowNewGift()
  }
  expect(comesHome(20, 7), 'still locked').toBe(false)
  GData.myUserInfoPool.onRespUnlock({ is_new: 0, unlocked: [FunctionUnLockType.ACT_NEWPLAYER] })
  expect([comesHome(20, 5), comesHome(20, 7), comesHome(1, 2)]).toEqual([false, true, true])
  expect(pool.isShowNewGift(), 'back from a fight').toBe(false)
  expect(comesHome(20, 7, [9]), 'all bought').toBe(false)
})
