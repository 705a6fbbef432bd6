import type { Feature } from '../../app/Feature'
import { limitGiftHub } from './limitGiftHub'
import { MyLimitGiftDataPool } from './MyLimitGiftDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myLimitGiftDataPool: MyLimitGiftDataPool
  }
}

export const limitGift: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myLimitGiftDataPool: new MyLimitGiftDataPool() },
  hub: limitGiftHub,
}
