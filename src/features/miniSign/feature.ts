import type { Feature } from '../../app/Feature'
import { MyMiniSignDataPool } from './MyMiniSignDataPool'
import { miniSignHub } from './miniSignHub'
import { miniSignRedPoints } from './miniSignRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myMiniSignDataPool: MyMiniSignDataPool
  }
}

export const miniSign: Feature = {
  panels: { ActivityPass: () => import('./panels') },
  pools: { myMiniSignDataPool: new MyMiniSignDataPool() },
  hub: miniSignHub,
  redPoints: miniSignRedPoints,
}
