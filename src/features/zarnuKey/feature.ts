/*
 * Describes the key feature to the app: a pool created at once, panels loaded on demand, message
 * handlers and red points.
 */
import type { Feature } from '../../app/Feature'
import { MyActZRDataPool } from './MyActZRDataPool'
import { zarnuKeyHub } from './zarnuKeyHub'
import { zarnuKeyRedPoints } from './zarnuKeyRedPoints'

/**
 * Makes the pool known to the type of GData; it has no effect at run time.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myActZRDataPool: MyActZRDataPool
  }
}

/** Two keys that grow with each summon: 星环钥匙. */
export const zarnuKey: Feature = {
  panels: { ActZRKey: () => import('./panels') },
  pools: { myActZRDataPool: new MyActZRDataPool() },
  hub: zarnuKeyHub,
  redPoints: zarnuKeyRedPoints,
}
