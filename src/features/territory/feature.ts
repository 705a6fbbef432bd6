/*
 * Plugs the territory into the app: the panels load through a dynamic import, while the pool is
 * created together with this module.
 */
import type { Feature } from '../../app/Feature'
import { lingDiHub } from './lingDiHub'
import { lingDiRedPoints } from './lingDiRedPoints'
import { MyLingDiDataPool } from './MyLingDiDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myLingDiDataPool: MyLingDiDataPool
  }
}

export const territory: Feature = {
  panels: { LingDi: () => import('./panels') },
  pools: { myLingDiDataPool: new MyLingDiDataPool() },
  hub: lingDiHub,
  redPoints: lingDiRedPoints,
}
