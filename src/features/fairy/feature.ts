/*
 * Bundles the pool, message handlers and red points of the fairies, and loads their panels on
 * demand.
 */
import type { Feature } from '../../app/Feature'
import { fairyHub } from './fairyHub'
import { fairyRedPoints } from './fairyRedPoints'
import { MyFairyDataPool } from './MyFairyDataPool'

/**
 * Adds the pool to the type of `GData`; `pools` below supplies the instance.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myFairyDataPool: MyFairyDataPool
  }
}

export const fairy: Feature = {
  panels: { Fairy: () => import('./panels') },
  pools: { myFairyDataPool: new MyFairyDataPool() },
  hub: fairyHub,
  redPoints: fairyRedPoints,
}
