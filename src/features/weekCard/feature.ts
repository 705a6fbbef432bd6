/*
 * Describes the week card to the app: a panel that loads on demand, the pool, its message handler
 * and the red points. The declaration makes the pool known to `GData`.
 */
import type { Feature } from '../../app/Feature'
import { MyWeekCardDataPool } from './MyWeekCardDataPool'
import { weekCardHub } from './weekCardHub'
import { weekCardRedPoints } from './weekCardRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myWeekCardDataPool: MyWeekCardDataPool
  }
}

/** The week card for raw stones: 超值周卡. */
export const weekCard: Feature = {
  panels: { YuanShi: () => import('./panels') },
  pools: { myWeekCardDataPool: new MyWeekCardDataPool() },
  hub: weekCardHub,
  redPoints: weekCardRedPoints,
}
