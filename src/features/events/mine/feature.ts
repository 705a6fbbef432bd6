/*
 * Registers the mine with the app: its panels, loaded on demand, its data pool, message handlers
 * and red points.
 */
import type { Feature } from '../../../app/Feature'
import { MyActShimoDataPool } from './MyActShimoDataPool'
import { mineHub } from './mineHub'
import { mineRedPoints } from './mineRedPoints'

/**
 * Adds the pool to the type of `GData` only; the object itself is the one created under `pools`
 * below.
 */
declare module '../../../core/GData' {
  interface PlayerPools {
    myActShimoDataPool: MyActShimoDataPool
  }
}

/** The mine, in which servitors work. */
export const mine: Feature = {
  panels: { ActShimo: () => import('./panels') },
  pools: { myActShimoDataPool: new MyActShimoDataPool() },
  hub: mineHub,
  redPoints: mineRedPoints,
}
