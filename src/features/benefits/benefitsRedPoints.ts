/*
 * Tells for four red points when they are lit, each behind the unlock of its function. The
 * conditions are functions that read the pools when called, so they hold no state and follow
 * whatever the pools contain at that moment.
 */
import { Offer, offerOf } from '../../common/offers'
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { isClaimable } from '../../hud/task/MyTaskDataPool'
import { FunctionUnLockType } from '../../tables'

const pool = () => GData.myActDailyDataPool

export const benefitsRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTGIFT_DAILY_GIFT]: {
    gate: FunctionUnLockType.ACT_DAILY_GIFT,
    // Only packs that cost nothing count here. One paid for by watching an ad doesn't light the
    // point.
    isOn: () => pool().dailyGiftShopData.some(goods => offerOf(goods).offer === Offer.FREE),
  },
  [RedPoint.MODULE_ACTGIFT_DAILY_RE]: {
    gate: FunctionUnLockType.ACT_TODAY_RECHARGE,
    isOn: () => [...GData.myTaskDataPool.rechargeTodayTask.values()].some(isClaimable),
  },
  [RedPoint.MODULE_ACTGIFT_RECHARGE_FREE]: {
    gate: FunctionUnLockType.DAYS_RECHARGE,
    // Both parts are needed: before the first message the free reward also counts as not done,
    // which alone would light the point.
    isOn: () => pool().isDaysRechargeOpen() && !pool().isFreeRewardDone(),
  },
  [RedPoint.MODULE_ACTGIFT_RECHARGE_TASK]: {
    gate: FunctionUnLockType.DAYS_RECHARGE,
    isOn: () => pool().getRechargeCfg().some(isClaimable),
  },
}
