import type { Feature } from '../../app/Feature'
import { MyWingDataPool } from './MyWingDataPool'
import { wingHub } from './wingHub'
import { wingRedPoints } from './wingRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myWingDataPool: MyWingDataPool
  }
}

export const wing: Feature = {
  modules: { Wing: () => import('./Wing') },
  pools: { myWingDataPool: new MyWingDataPool() },
  hub: wingHub,
  redPoints: wingRedPoints,
}
