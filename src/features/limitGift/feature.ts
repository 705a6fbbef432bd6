import type { Feature } from '../../app/Feature'
import { limitGiftHub } from './limitGiftHub'
import { MyLimitGiftDataPool } from './MyLimitGiftDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myLimitGiftDataPool: MyLimitGiftDataPool
  }
}

/** What is offered for an hour to who has run short of something: 限时礼包. */
export const limitGift: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myLimitGiftDataPool: new MyLimitGiftDataPool() },
  hub: limitGiftHub,
}
