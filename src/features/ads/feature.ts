/*
 * Describes the ads to the app: the panel loads on demand, while pool and message handlers exist
 * from the start.
 */
import type { Feature } from '../../app/Feature'
import { adsHub } from './adsHub'
import { MyAdsDataPool } from './MyAdsDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myAdsDataPool: MyAdsDataPool
  }
}

/** Gifts for watching ads: 每日福利. */
export const ads: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myAdsDataPool: new MyAdsDataPool() },
  hub: adsHub,
}
