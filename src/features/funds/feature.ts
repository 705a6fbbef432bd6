import type { Feature } from '../../app/Feature'
import { fundsHub } from './fundsHub'
import { fundsRedPoints } from './fundsRedPoints'
import { MyFundsDataPool } from './MyFundsDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myFundsDataPool: MyFundsDataPool
  }
}

/** Rewards for how far the hero has come, more of them for money: 基金. */
export const funds: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myFundsDataPool: new MyFundsDataPool() },
  hub: fundsHub,
  redPoints: fundsRedPoints,
}
