/*
 * Checks which icons the column lists and when an event refuses entry. Both tests use small tables
 * and plain objects in place of some pools, so each condition can be switched by hand.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { limitGift } from '../../features/limitGift/feature'
import { FunctionUnLockType as Gate } from '../../tables'
import { ActivityType } from './ActivityType'
import { enterActivity, openActivities } from './openActivities'

/**
 * In seconds, like the deadlines; the system clock below takes milliseconds, hence the factor of
 * 1000.
 */
const now = 1_800_000_000
const hour = 3600
GData.addPools(limitGift.pools!)

const unlock = (...unlocked: Gate[]) => GData.myUserInfoPool.onRespUnlock({ is_new: 0, unlocked })
const shown = (isFolded = false) => openActivities(isFolded).map(({ id }) => id)

beforeEach(() => {
  // Activity ids with their icon_type, which points to a row of IconSort below. Types 1 to 4 have
  // rows there, while -1 has none.
  const rows = { 1: -1, 5: 2, 6: 1, 7: 1, 8: 2, 12: 2, 13: 2, 15: 3, 19: 3, 21: 4 }
  startPlayer({
    RoleUpgrade: {},
    Activity: Object.fromEntries(
      Object.entries(rows).map(([id, icon_type]) => [id, { id: Number(id), icon_type }]),
    ),
    IconSort: {
      1: { type: 1, hide: 0 },
      2: { type: 1, hide: 1 },
      3: { type: 2, hide: 1 },
      4: { type: 0, hide: 0 },
    },
  })
  vi.setSystemTime(now * 1000)
  GServer.systemTime = now - 1
  // Empty objects are enough: without getActChekIn SEVENLOGIN is closed, and without isChosen SECT
  // is open.
  Object.assign(GData, { myActDigDataPool: { isOpen: false }, myActivityDataPool: {}, mySectDataPool: {} })
})
afterEach(() => {
  // The clock and the spies are shared by the whole file, so each test gives them back.
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('lists unlocked and open icons in table order; a few stay when the column is folded', () => {
  expect(shown()).toEqual([ActivityType.FACEBOOK])
  unlock(Gate.ACT_SEVEN, Gate.ACT_DAILY_GIFT, Gate.ACT_LIMIT_GIFT, Gate.ACT_SECT, Gate.ACT_DIG, Gate.ZRKEY)
  // Six gates are unlocked, but SEVENLOGIN has no data, LIMIT no gift and DIG is closed. Three new
  // icons remain beside FACEBOOK.
  expect(shown()).toEqual([6, 8, 15, 19])
  Object.assign(GData, { myActDigDataPool: { isOpen: true } })
  GData.myLimitGiftDataPool.onRespActLimitedTimeGift({ gifts: [{ gift_id: 1, deadline: now + 9 }] })
  expect(shown()).toEqual([6, 7, 8, 13, 15, 19])
  // 6 and 7 have icon_type 1, whose IconSort row says hide 0; the other listed icons have types
  // with hide 1.
  expect(shown(true)).toEqual([6, 7])
})

it('closes an event from 48 to 38 hours before its end', () => {
  const open = vi.spyOn(GModule, 'openPanel').mockReturnValue()
  const tell = vi.spyOn(GFun, 'showMessageNotice').mockReturnValue(undefined)
  unlock(Gate.ACT_DIG)
  for (const left of [48, 40, 38]) {
    Object.assign(GData, { myActDigDataPool: { isOpen: true, deadline: now + left * hour } })
    enterActivity(ActivityType.DIG)
  }
  // The bounds themselves are open: 48 and 38 hours lead to the panel, and only 40 hours leads to
  // the notice.
  expect(open).toHaveBeenCalledTimes(2)
  expect(tell.mock.calls).toEqual([[250]])
})
