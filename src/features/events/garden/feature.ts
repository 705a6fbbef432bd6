/*
 * Joins the garden's panels, pool, hub and red points for the app. The pool is created once, with
 * this module, and the declaration makes it known to GData's type.
 */
import type { Feature } from '../../../app/Feature'
import { gardenHub } from './gardenHub'
import { gardenRedPoints } from './gardenRedPoints'
import { MyFairyActDataPool } from './MyFairyActDataPool'

declare module '../../../core/GData' {
  interface PlayerPools {
    myFairyActDataPool: MyFairyActDataPool
  }
}

/** The garden, in which fairies gather. */
export const garden: Feature = {
  panels: { FairyAct: () => import('./panels') },
  pools: { myFairyActDataPool: new MyFairyActDataPool() },
  hub: gardenHub,
  redPoints: gardenRedPoints,
}
