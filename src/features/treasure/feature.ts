import type { Feature } from '../../app/Feature'
import { MyTreasureDataPool } from './MyTreasureDataPool'
import { treasureHub } from './treasureHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myTreasureDataPool: MyTreasureDataPool
  }
}

/** The treasure hunt, and the house in which finds are kept: 寻宝、宝库. */
export const treasure: Feature = {
  modules: { Treasure: () => import('./Treasure') },
  panels: { Treasure: () => import('./panels') },
  pools: { myTreasureDataPool: new MyTreasureDataPool() },
  hub: treasureHub,
}
