/*
 * Bundles the offers' pool with their message handlers, and adds the pool to the type of GData's
 * player pools.
 */
import type { Feature } from '../../app/Feature'
import { activityHub } from './activityHub'
import { MyActDailyDataPool } from './MyActDailyDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myActDailyDataPool: MyActDailyDataPool
  }
}

export const activity: Feature = {
  pools: { myActDailyDataPool: new MyActDailyDataPool() },
  hub: activityHub,
}
