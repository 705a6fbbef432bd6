/*
 * Registers the tower with the app: its data pool, its hub, and its panels, which a dynamic import
 * loads on demand.
 */
import type { Feature } from '../../app/Feature'
import { MyWujinDataPool } from './MyWujinDataPool'
import { wujinHub } from './wujinHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myWujinDataPool: MyWujinDataPool
  }
}

/** The endless tower: 无尽之塔. */
export const tower: Feature = {
  panels: { Wujin: () => import('./panels') },
  pools: { myWujinDataPool: new MyWujinDataPool() },
  hub: wujinHub,
}
