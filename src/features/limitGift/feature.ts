import type { Feature } from '../../app/Feature'
import { limitGiftHub } from './limitGiftHub'
import { MyLimitGiftDataPool } from './MyLimitGiftDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myLimitGiftDataPool: MyLimitGiftDataPool
  }
}

/** Packs that are offered for an hour to a player who has run short of something: 限时礼包. */
export const limitGift: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myLimitGiftDataPool: new MyLimitGiftDataPool() },
  hub: limitGiftHub,
}
