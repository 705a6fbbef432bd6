/*
 * Bundles the dragon's panels, data pool, message handlers and red points into one feature object.
 * The panels are imported on demand, while the pool is created as soon as this module loads.
 */
import type { Feature } from '../../app/Feature'
import { dragonHub } from './dragonHub'
import { dragonRedPoints } from './dragonRedPoints'
import { MyMoLongDataPool } from './MyMoLongDataPool'

/**
 * Adds the pool to the type of GData's pools, matching the key under `pools` below.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myMoLongDataPool: MyMoLongDataPool
  }
}

/** The dragon that legions fight. */
export const dragon: Feature = {
  panels: { MoLong: () => import('./panels') },
  pools: { myMoLongDataPool: new MyMoLongDataPool() },
  hub: dragonHub,
  redPoints: dragonRedPoints,
}
