/*
 * Ties the wings into the app with their data pool, message hub and red points, and loads the
 * panels through a dynamic import.
 */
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
  panels: { Wing: () => import('./panels') },
  pools: { myWingDataPool: new MyWingDataPool() },
  hub: wingHub,
  redPoints: wingRedPoints,
}
