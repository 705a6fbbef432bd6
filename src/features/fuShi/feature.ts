/*
 * Ties the parts of the rune feature together for the app. The pool is created as this module
 * loads, while the panels are imported on demand.
 */
import type { Feature } from '../../app/Feature'
import { fuShiHub } from './fuShiHub'
import { fuShiRedPoints } from './fuShiRedPoints'
import { MyFuShiDataPool } from './MyFuShiDataPool'

/**
 * Adds the pool to the type of GData, so that GData.myFuShiDataPool is known to the compiler.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myFuShiDataPool: MyFuShiDataPool
  }
}

/** Runes, four of which take part in fights: 符石. */
export const fuShi: Feature = {
  panels: { FuShi: () => import('./panels') },
  pools: { myFuShiDataPool: new MyFuShiDataPool() },
  hub: fuShiHub,
  redPoints: fuShiRedPoints,
}
