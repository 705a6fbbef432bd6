import type { Feature } from '../../app/Feature'
import { fundsHub } from './fundsHub'
import { fundsRedPoints } from './fundsRedPoints'
import { MyFundsDataPool } from './MyFundsDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myFundsDataPool: MyFundsDataPool
  }
}

/** Rewards for the hero's progress, and more of them for players who buy a fund: 基金. */
export const funds: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myFundsDataPool: new MyFundsDataPool() },
  hub: fundsHub,
  redPoints: fundsRedPoints,
}
