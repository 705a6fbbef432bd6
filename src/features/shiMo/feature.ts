import type { Feature } from '../../app/Feature'
import { MyShiMoDataPool } from './MyShiMoDataPool'
import { shiMoHub } from './shiMoHub'
import { shiMoRedPoints } from './shiMoRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myShiMoDataPool: MyShiMoDataPool
  }
}

export const shiMo: Feature = {
  panels: { ShiMo: () => import('./panels') },
  pools: { myShiMoDataPool: new MyShiMoDataPool() },
  hub: shiMoHub,
  redPoints: shiMoRedPoints,
}
