import type { Feature } from '../../app/Feature'
import { MyWujinDataPool } from './MyWujinDataPool'
import { wujinHub } from './wujinHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myWujinDataPool: MyWujinDataPool
  }
}

export const tower: Feature = {
  panels: { Wujin: () => import('./panels') },
  pools: { myWujinDataPool: new MyWujinDataPool() },
  hub: wujinHub,
}
