import type { Feature } from '../../app/Feature'
import { benefitsHub } from './benefitsHub'
import { benefitsRedPoints } from './benefitsRedPoints'
import { MyActDailyDataPool } from './MyActDailyDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myActDailyDataPool: MyActDailyDataPool
  }
}

/** The daily gifts, and the menu that leads to funds and cards: 礼包. */
export const benefits: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myActDailyDataPool: new MyActDailyDataPool() },
  hub: benefitsHub,
  redPoints: benefitsRedPoints,
}
