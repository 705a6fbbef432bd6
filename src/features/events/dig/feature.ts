/*
 * Joins the event's panels, pool, hub and red points for the app. The panels load only when the
 * import function is called, whereas the pool exists as soon as this module has run.
 */
import type { Feature } from '../../../app/Feature'
import { digHub } from './digHub'
import { digRedPoints } from './digRedPoints'
import { MyActDigDataPool } from './MyActDigDataPool'

declare module '../../../core/GData' {
  interface PlayerPools {
    myActDigDataPool: MyActDigDataPool
  }
}

/** Digging for the treasures of old kings. */
export const dig: Feature = {
  panels: { ActDig: () => import('./panels') },
  pools: { myActDigDataPool: new MyActDigDataPool() },
  hub: digHub,
  redPoints: digRedPoints,
}
